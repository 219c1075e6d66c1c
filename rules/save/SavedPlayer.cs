// The newest version of the player record. Most rules and tests use this name instead of the version number, so that a new version does not
// change them.
global using SavedPlayer = Brassfold.Cinderlot.Lib.Save.V20.Player;
