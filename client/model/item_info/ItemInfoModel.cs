namespace Brassfold.Cinderlot.Model.ItemInfo;

public interface IItemInfoModel : IBaseItemInfoModel;

/// <summary>Contains the item that the info window shows outside the warehouse.</summary>
public sealed class ItemInfoModel : BaseItemInfoModel, IItemInfoModel;
