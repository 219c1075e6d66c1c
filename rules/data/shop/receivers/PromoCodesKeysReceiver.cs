namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the promo codes. Each code needs a reward.</summary>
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

        foreach (var same in Items.GroupBy(row => row.CodePhrase, StringComparer.OrdinalIgnoreCase))
        {
            foreach (PromoCodesKeys row in same.Skip(1))
                AddBuildError(row.At(nameof(row.CodePhrase)), $"{row.CodePhrase} occurs twice, but only the first row counts. ");
        }

        foreach (PromoCodesKeys row in Items.Where(row => row.DateEnd <= row.DateStart))
            AddWarning(row.At(nameof(row.DateEnd)), $"Promo code {row.Key} ends before it can be used. A date alone means 0:00. ");
    }
}
