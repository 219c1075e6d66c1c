namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>
/// One rule of a battle tactic for generated arena opponents. The game ignores it: these opponents use the default tactic of their class.
/// </summary>
public sealed class RatingFakeAi : HeroBehaviourRow;
