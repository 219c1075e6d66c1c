/*
 * Carries the warehouse capacities as whole numbers that are fixed at initialization and otherwise
 * stay 0.
 */
namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>The capacity of the warehouse.</summary>
public sealed class StorageStruct
{
    public int CapacityStep { get; init; }
    public int EquipmentCapacityBase { get; init; }
    public int ImplantCapacityBase { get; init; }
    public int WarehouseCapacityBase { get; init; }
}
