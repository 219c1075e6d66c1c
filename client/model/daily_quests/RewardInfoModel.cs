/*
 * Presents a chest sent by the server to the views and to the notifications. TaskGroupModel
 * creates these objects in Init and compares their Threshold with the score to compute the score
 * bar. Nothing here changes after construction: whether a chest is reached or opened follows from
 * the scores in the group.
 */
using Brassfold.Cinderlot.Model.Shop;

namespace Brassfold.Cinderlot.Model.DailyQuests;

public interface IRewardInfoModel : INewNotificationEntity
{
    string Key { get; }
    string Art { get; }
    int Threshold { get; }
    IRewardDropModel RewardDrops { get; }
}

public interface IRewardDropModel
{
    IReadOnlyList<IOfferContent> Contents { get; }
}

/// <summary>A chest that the player gets for reaching a score with his daily or weekly tasks.</summary>
internal sealed class RewardInfoModel(RewardInfo info) : IRewardInfoModel
{
    public string Key => info.Key;

    public string Art => info.Art;

    public int Threshold => info.Threshold;

    public IRewardDropModel RewardDrops { get; } = new RewardDropModel(info.RewardDrops);

    public NewNotificationEntityEnum EntityType => NewNotificationEntityEnum.DailyQuests;

    public string EntityKey => Key;

    private sealed class RewardDropModel(RewardDrop drop) : IRewardDropModel
    {
        /// <summary>
        /// Joins the three parts of the drop into one list: currencies, then resources, then items.
        /// Two currencies, one resource and one item give four entries, with the item last.
        /// Currencies and resources carry only an amount, so they are shown as Common, while an
        /// item brings its own rarity.
        /// </summary>
        public IReadOnlyList<IOfferContent> Contents { get; } =
        [
            .. drop.Currencies.Select(money => new CurrencyOfferContent(money.Key, money.Value, RarityEnum.Common)),
            .. drop.Resources.Select(stock => new ResourceOfferContent(stock.Key, stock.Value, RarityEnum.Common)),
            .. drop.Items.Select(item => new ItemOfferContent(item, item.Rarity)),
        ];
    }
}
