namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the rewards of promo codes and checks that all items exist.</summary>
public sealed class PromoCodesRewardsReceiver() : FileReceiver<PromoCodesRewards>("PromoCodesRewards.csv")
{
    protected override void ValidateRules(IStuff stuff) =>
        ValidationHelper.ValidateTableWithDrop(Items, stuff, "PromoCodesRewards", DropSources.Reward, AddError, AddBuildError);
}
