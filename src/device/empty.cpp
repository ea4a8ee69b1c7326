// The room's first source file takes this one's place.
