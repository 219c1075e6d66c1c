namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the promo codes, each of which needs a reward.</summary>
public sealed class PromoCodesKeysReceiver() : FileReceiver<PromoCodesKeys>("PromoCodesKeys.csv")
{
    protected override void ValidateRules(IStuff stuff)
    {
        foreach (PromoCodesKeys row in Items.Where(row => !stuff.Get<PromoCodesRewards>().Has(row.RewardKey)))
        {
            AddError(
                row.At(nameof(row.RewardKey)),
                $"No one reward with key {row.RewardKey} in PromoCodesRewards, for promo key {row.Key}");
        }
    }
}
