namespace Brassfold.Cinderlot.Model;

/// <summary>The result of recycling an item.</summary>
public enum RecycleResultEnum
{
    Success = 0,
    NotEnoughResourcesSpace = 1,
    NotEnoughGeneralInventorySpace = 2,
    NotEnoughEquipmentInventorySpace = 3,
}
