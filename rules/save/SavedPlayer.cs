// The newest record of a player. Rules and tests name it here only; what is older keeps the number of its schema.
global using SavedPlayer = Brassfold.Cinderlot.Lib.Save.V20.Player;
