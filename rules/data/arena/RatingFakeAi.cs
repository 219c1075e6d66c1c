namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>One rule of the battle tactic that generated arena opponents use.</summary>
public sealed class RatingFakeAi : HeroBehaviourRow;
