namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the loot of monster squads. The items must exist, and cars must be able to transport the currencies.</summary>
public sealed class MonsterSquadDropReceiver() : FileReceiver<MonsterSquadDropTable>("MonsterSquadDrop.csv")
{
    protected override void ValidateRules(IStuff stuff)
    {
        ValidationHelper.ValidateTableWithDrop(Items, stuff, "MonsterSquadDropTable", DropSources.Battle, AddError, AddBuildError);
        foreach (MonsterSquadDropTable drop in Items)
        {
            if (drop.DropType == ItemDropType.Currency
                && Enum.TryParse(drop.DropKey, out CurrencyEnum currency) && currency is not (CurrencyEnum.Soft or CurrencyEnum.Exp))
            {
                AddBuildError(
                    drop.At(nameof(drop.DropKey)), $"Squad '{drop.SquadKey}' drops {currency}, but cars cannot transport this currency. ");
            }
        }
    }
}
