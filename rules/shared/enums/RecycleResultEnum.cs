namespace Brassfold.Cinderlot.Model;

/// <summary>The result of recycling items: success, or which storage of the player has too little space.</summary>
public enum RecycleResultEnum
{
    Success = 0,
    NotEnoughResourcesSpace = 1,
    NotEnoughGeneralInventorySpace = 2,
    NotEnoughEquipmentInventorySpace = 3,
}
