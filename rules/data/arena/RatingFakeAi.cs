namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>One cell of the battle tactic of generated opponents.</summary>
public sealed class RatingFakeAi : HeroBehaviourRow;
