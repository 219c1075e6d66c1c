namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>One cell of the tactic of invented opponents.</summary>
public sealed class RatingFakeAi : HeroBehaviourRow;
