// The newest version of the player record. Rules and tests use this name instead of the version number, so that a new version changes only
// this line.
global using SavedPlayer = Brassfold.Cinderlot.Lib.Save.V20.Player;
