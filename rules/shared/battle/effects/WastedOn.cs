namespace Brassfold.Cinderlot.Model.Shared.Battle;

/// <summary>The targets on whom an effect would be lost.</summary>
public enum WastedOn
{
    Everybody,
    Nobody,
    HoldersOfItsKey,
    HoldersOfItsType,
    WhoeverDrawsAttacks,
}
