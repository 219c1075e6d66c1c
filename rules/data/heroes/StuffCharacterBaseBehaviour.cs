namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>One cell of the default tactic of a hero class.</summary>
public sealed class StuffCharacterBaseBehaviour : HeroBehaviourRow;
