namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the special offers and checks their durations, discounts and groups, and the contents of daily offers.</summary>
public sealed class ShopSpecialOffersKeysReceiver() : FileReceiver<ShopSpecialOffersKeys>("ShopSpecialOffersKeys.csv")
{
    private const int FirstDungeonLevel = 1;

    protected override void ValidateRules(IStuff stuff)
    {
        foreach (ShopSpecialOffersKeys row in Items)
        {
            if (row.DailyOffer) RequireDailyContent(row, stuff);
            if (row is { DailyOffer: false, Duration: < 1 } && row.IsActive != 0)
            {
                AddBuildError(
                    row.At(nameof(row.Duration)), $"Offer {row.Key} ends as soon as players see it. It must last at least 1 minute. ");
            }
            if (row.Discount > 1) AddBuildError(row.At(nameof(row.Discount)), $"Offer {row.Key} has a discount of more than 100 %. ");
            if (row.GroupID != "" && !Enum.TryParse<OfferGroupType>(row.GroupType, ignoreCase: true, out _))
                AddBuildError(row.At(nameof(row.GroupType)), $"Offer {row.Key} cannot be in a group of type '{row.GroupType}'. ");
        }
    }

    private void RequireDailyContent(ShopSpecialOffersKeys row, IStuff stuff)
    {
        IReadOnlyList<ShopOfferDaily> content = stuff.Get<ShopOfferDaily>().WithKey(row.ContentKey);
        if (content.Count == 0)
            AddError(row.At(nameof(row.ContentKey)), $"No one reward in ShopOfferDaily for offer {row.Key}");
        else if (content.Min(line => line.MapDifficulty) > FirstDungeonLevel)
            AddBuildError(row.At(nameof(row.ContentKey)), $"ShopOfferDaily has no content for new players in offer {row.Key}. ");
    }
}
