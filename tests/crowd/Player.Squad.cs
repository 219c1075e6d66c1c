namespace Cinderlot.Crowd;

// Hiring, training and selecting heroes.
internal sealed partial class Player
{
    private const int HeroesWanted = 8;
    private const int LevelOfPromotion = 20;

    private const string Manual = "questitem_manual";

    // The last known price for hiring a recruit of each rarity.
    private readonly Dictionary<int, double> wages = [];

    // The heroes that have replaced a main hero.
    private readonly HashSet<ulong> successors = [];

    /// <summary>
    /// The four main heroes, whom the player trains first. Each has a different role if possible. A support hero is only included if
    /// another role is missing.
    /// </summary>
    private HeroResponse[] Veterans
    {
        get
        {
            HeroResponse[] all =
            [
                .. me.Heroes.OrderByDescending(hero => successors.Contains(hero.Id)).ThenByDescending(hero => hero.Level)
                    .ThenBy(hero => hero.Id),
            ];
            return [.. all.DistinctBy(hero => hero.Role).OrderBy(hero => hero.Role == (int)CharacterRoleEnum.Support).Union(all).Take(4)];
        }
    }

    /// <summary>
    /// The heroes that rarer recruits can replace. These are the main heroes, and after all of them have the highest rarity, the others.
    /// </summary>
    private HeroResponse[] Replaceable => Veterans is var best && best.All(hero => hero.Rarity == (int)RarityEnum.SupaLegendary)
        ? [.. me.AtHome.Except(best)]
        : best;

    private int PlainestRarity => Replaceable.Select(hero => hero.Rarity).DefaultIfEmpty((int)RarityEnum.SupaLegendary).Min();

    /// <summary>The price of the next better recruit, or null if all replaceable heroes have the highest rarity.</summary>
    private double? HopedWage => PlainestRarity + 1 is <= (int)RarityEnum.SupaLegendary and var hoped
        ? wages.GetValueOrDefault(hoped, wages.Values.DefaultIfEmpty().Max())
        : null;

    private int Strength => Veterans.Sum(hero => hero.Level);
    private decimal Power => bot.PowerOf(Veterans);
    private IEnumerable<HeroResponse> VeteransAtHome => Veterans.IntersectBy(me.AtHome.Select(hero => hero.Id), hero => hero.Id);

    private async Task RecruitAsync()
    {
        foreach (RecruitMessage seen in me.Data.HeroesContainerData.Recruits)
            if (seen.HirePriceSoft is { PriceUnits: [{ Amount: > 0 } coins] }) wages[seen.Rarity] = coins.Amount;

        await ReplaceAsync();

        // When all heroes have reached their maximum level, the player can train more of them.
        int wanted = me.Heroes.All(hero => hero.IsMaxLevel) ? me.Data.TavernData.MaxCapacity : HeroesWanted;
        if (me.Heroes.Count() < wanted && me.Data.HeroesContainerData.Recruits.MinBy(recruit => recruit.Rarity) is { } recruit)
            await HireAsync(recruit);
    }

    private async Task<bool> HireAsync(RecruitMessage recruit)
    {
        if (!Affords(recruit.HirePriceSoft)) return false;

        await CallAsync(nameof(Calls.ReserveRecruit), new ReserveRecruitRequest(recruit.Id));
        await BuyAsync(
            new(recruit.HirePriceSoft, (Picture.HeroLevels, 1)), nameof(Calls.BuyHero), new BuyHeroRequest((int)CurrencyEnum.Soft));
        me.Data.HeroesContainerData.Recruits.Remove(recruit);
        return true;
    }

    /// <summary>Replaces a hero by a rarer recruit. If there is none, pays for new recruits.</summary>
    private async Task ReplaceAsync()
    {
        // The player first promotes his current heroes, because this is cheaper than replacing them.
        if (VeteransAtHome.Count() < 4 || Veterans.Any(hero => hero.Level <= LevelOfPromotion)) return;
        if (me.Held(Manual) == 0)
        {
            // Without a manual, the new hero could not be promoted.
            lacking.Add(Manual);
            return;
        }

        foreach (RecruitMessage recruit in me.Data.HeroesContainerData.Recruits.OrderByDescending(recruit => recruit.Rarity).ToArray())
        {
            HeroResponse? former = Replaceable.FirstOrDefault(
                hero => hero.Rarity < recruit.Rarity && (hero.Role == recruit.Role || !Veterans.Contains(hero)));
            if (former is null || !me.HasRoomFor(former.Equipment.Values)) continue;

            bool isVeteran = Veterans.Contains(former);
            if (!await HireAsync(recruit)) continue;

            diary.Note(isVeteran ? "replaces a veteran" : "replaces one of the others");
            if (isVeteran) successors.Add(me.AtHome[^1].Id);
            await CallAsync(nameof(Calls.DismissHero), former.Id);
            return;
        }

        if (me.Warehouse.Find(IsWelcomeLetter) is { } letter)
        {
            await CallAsync(
                nameof(Calls.ForceGenerateMercenariesUsingContract), new ForceGenerateMercenariesUsingContractRequest(letter.Id));
            sittingEnds = played;
        }
        else if (HopedWage is { } wage)
        {
            await AskForOthersAsync(wage);
        }
    }

    /// <summary>
    /// Pays for new recruits if this is cheap compared with the price of the recruit he needs. The player must still be able to hire that
    /// recruit.
    /// </summary>
    private async Task AskForOthersAsync(double wage)
    {
        TavernStartData tavern = me.Data.TavernData;
        double coins = me.Held(Coins);
        double fee = tavern.UpgradeForSoftCurrencyPrice.PriceUnits[0].Amount;
        double gems = tavern.UpgradeForHardCurrencyPrice.PriceUnits[0].Amount;
        if (coins >= wage + fee && fee * CheapPart <= Math.Max(wage, coins - wage))
            await UpgradeAsync(new(tavern.UpgradeForSoftCurrencyPrice), nameof(Calls.ForcedGenerationOfMercenariesForSoftCurrency));
        else if (coins >= wage && gems * CheapPart <= me.Held(nameof(CurrencyEnum.Hard)))
            await UpgradeAsync(new(tavern.UpgradeForHardCurrencyPrice), nameof(Calls.ForcedGenerationOfMercenariesForHardCurrency));
    }

    private bool IsWelcomeLetter(Item item) => item.Type == (int)ItemEnum.ContractItem && item.Rarity > PlainestRarity;

    /// <summary>
    /// Returns the main hero with the lowest level. When all of them have the maximum level, returns the best of the others, who never get
    /// a higher level than the main heroes.
    /// </summary>
    private HeroResponse? FindTrainee()
    {
        if (VeteransAtHome.MinBy(hero => hero.Level) is { IsMaxLevel: false } veteran) return veteran;
        if (!Veterans.All(hero => hero.IsMaxLevel)) return null;

        int highest = Veterans.Min(hero => hero.Level);
        return me.AtHome.Except(Veterans).Where(hero => hero.Level < highest).MaxBy(hero => hero.Level);
    }

    private async Task TrainAsync()
    {
        TavernStartData tavern = me.Data.TavernData;
        while (played < sittingEnds && FindTrainee() is { } hero)
        {
            bool trained = await (hero.MasterLevelUpgradeRequired ? PromoteAsync(hero)
                : hero.Level >= tavern.CurrentMaxLevelHeroes
                    ? UpgradeAsync(new(tavern.PriceNextLevelUpgrade), nameof(Calls.UpgradeTavernLevel))
                : BuyAsync(new(hero.NextLevelUpCost, (Picture.HeroLevels, 1)), nameof(Calls.LevelUpHero), hero.Id));
            if (!trained) return;
        }
    }

    private async Task<bool> PromoteAsync(HeroResponse hero) =>
        (await CallAsync<PromoteHeroDataResponse>(nameof(Calls.GenerateDataToPromoteHero), hero.Id))
            .Data.MinBy(_ => random.Next()) is { } master
        && await BuyAsync(new(master.CurrencyCost), nameof(Calls.PromoteHero), new PromoteHeroRequest(hero.Id, master.Key));
}
