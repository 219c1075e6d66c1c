using System.Numerics;

namespace Brassfold.Cinderlot.ViewModel.Battle;

public enum CharacterFxPositionEnum
{
    Chest,
    Shadow,
}

public interface IFxPositionVewModel
{
    CharacterFxPositionEnum PositionType { get; }
    Vector3 Position { get; }
}

/// <summary>A position in the world where the effects of a creature are drawn.</summary>
public sealed record FxPositionVewModel(CharacterFxPositionEnum PositionType, Vector3 Position) : IFxPositionVewModel;
