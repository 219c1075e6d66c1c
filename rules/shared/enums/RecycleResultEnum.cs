namespace Brassfold.Cinderlot.Model;

/// <summary>Whether an item could be recycled.</summary>
public enum RecycleResultEnum
{
    Success = 0,
    NotEnoughResourcesSpace = 1,
    NotEnoughGeneralInventorySpace = 2,
    NotEnoughEquipmentInventorySpace = 3,
}
