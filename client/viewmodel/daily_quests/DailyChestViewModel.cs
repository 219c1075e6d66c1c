using System.Numerics;
using Brassfold.Cinderlot.Model.DailyQuests;
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Shop;
using Brassfold.Cinderlot.ViewModel.Shop;

namespace Brassfold.Cinderlot.ViewModel.DailyQuests;

public enum DailyChestStateEnum
{
    Closed,
    Ready,
    Opened,
}

public interface IDailyChestViewModel
{
    int Score { get; }
    string SpritePath { get; }
    string NameKey { get; }
    IReadOnlyList<IOfferContentViewModel> Contents { get; }

    /// <summary>The position of the chest's label in the world at the last click.</summary>
    Vector3 Position { get; }

    IRewardInfoModel Model { get; }
    DailyChestStateEnum State { get; }

    void OnClick(Vector3 position);
}

/// <summary>View-model of a chest on the progress bar of the daily or weekly tasks.</summary>
public sealed class DailyChestViewModel(
    IRewardInfoModel model, ITaskGroupModel group, Action<IDailyChestViewModel> onClickChest, Action<IChestItem> onClickContent)
    : IDailyChestViewModel
{
    public int Score => model.Threshold;

    /// <summary>The key of the chest's image.</summary>
    /// <remarks>Part of the public API. The game itself does not use it.</remarks>
    public string SpritePath => model.Art;

    public string NameKey => model.Key;

    public IReadOnlyList<IOfferContentViewModel> Contents => field ??= [.. model.RewardDrops.Contents.Select(CreateCell)];

    public Vector3 Position { get; private set; }

    public IRewardInfoModel Model => model;

    public DailyChestStateEnum State =>
        group.Score.Value < Score ? DailyChestStateEnum.Closed
        : group.RewardedScore.Value < Score ? DailyChestStateEnum.Ready
        : DailyChestStateEnum.Opened;

    public void OnClick(Vector3 position)
    {
        Position = position;
        onClickChest(this);
    }

    private IOfferContentViewModel CreateCell(IOfferContent content)
    {
        OfferContentViewModel cell = OfferContentViewModelFactory.Create(content);
        if (content is IItemOfferContent { Item: IChestItem chest }) cell.OnClickAction = () => onClickContent(chest);
        return cell;
    }
}
