namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>One rule of a hero class's default battle tactic.</summary>
public sealed class StuffCharacterBaseBehaviour : HeroBehaviourRow;
