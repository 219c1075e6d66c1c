namespace Brassfold.Cinderlot.Model.ItemInfo;

public interface IItemInfoModel : IBaseItemInfoModel;

/// <summary>Contains the item that an info window shows. The window for the items of the warehouse has its own model.</summary>
public sealed class ItemInfoModel : BaseItemInfoModel, IItemInfoModel;
