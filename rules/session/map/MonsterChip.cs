namespace Brassfold.Cinderlot.Lib.Model;

// PENDING(places)
public sealed class MonsterChip;
