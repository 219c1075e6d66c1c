namespace Brassfold.Cinderlot.Model.Shared.Battle;

/// <summary>The creatures on which an effect is useless.</summary>
public enum WastedOn
{
    Everybody,
    Nobody,
    HoldersOfItsKey,
    HoldersOfItsType,
    WhoeverDrawsAttacks,
}
