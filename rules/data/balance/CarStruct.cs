namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>The properties of cars without upgrades, and the weights of several kinds of items.</summary>
public sealed class CarStruct
{
    public int BaseFuelTank { get; init; }
    public int BaseTrunk { get; init; }
    public int BaseFuelEfficiency { get; init; }
    public int AmountRationsMax { get; init; }
    public int PickaxeAmount { get; init; }
    public int BaseLineOfSight { get; init; }
    public int EquipmentWeight { get; init; }
    public int TalismanWeight { get; init; }
    public int ModWeight { get; init; }
    public int BlueprintWeight { get; init; }
}
