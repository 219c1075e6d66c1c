namespace Brassfold.Cinderlot.Model.ItemInfo;

public interface IItemInfoModel : IBaseItemInfoModel;

/// <summary>The item shown by the info window that opens outside the warehouse.</summary>
public sealed class ItemInfoModel : BaseItemInfoModel, IItemInfoModel;
