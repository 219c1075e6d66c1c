// The newest version of the player record. Rules and tests use this name, so that a new version changes only this line. Code for older
// versions names them by their number.
global using SavedPlayer = Brassfold.Cinderlot.Lib.Save.V20.Player;
