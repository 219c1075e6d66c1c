namespace Cinderlot.Crowd;

// Whom he hires, trains and takes along.
internal sealed partial class Player
{
    private const int HeroesWanted = 8;
    private const int LevelOfPromotion = 20;

    private const string Manual = "questitem_manual";

    // What a recruit of each rarity has asked, so far as he has met one.
    private readonly Dictionary<int, double> wages = [];

    // Those whom he has hired in a veteran's place.
    private readonly HashSet<ulong> successors = [];

    /// <summary>The four whom he trains: the best of each trade, and a technician only if there is nobody else.</summary>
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

    /// <summary>Who makes room for rarer recruits: his veterans, and once nobody is rarer than they are, the others.</summary>
    private HeroResponse[] Replaceable => Veterans is var best && best.All(hero => hero.Rarity == (int)RarityEnum.SupaLegendary)
        ? [.. me.AtHome.Except(best)]
        : best;

    private int PlainestRarity => Replaceable.Select(hero => hero.Rarity).DefaultIfEmpty((int)RarityEnum.SupaLegendary).Min();

    /// <summary>What the recruit asks whom he hopes for; null if nobody could be rarer than his own people.</summary>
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

        // Once everybody has learnt everything, experience is good for one more.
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

    /// <summary>Lets a rarer recruit take somebody's place, and asks for other recruits while nobody is rare enough.</summary>
    private async Task ReplaceAsync()
    {
        // Those whom he has come first: their promotion costs less than a stranger.
        if (VeteransAtHome.Count() < 4 || Veterans.Any(hero => hero.Level <= LevelOfPromotion)) return;
        if (me.Held(Manual) == 0)
        {
            // Without one the newcomer would stay a beginner.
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

    /// <summary>Asks for other recruits while that is cheap beside the one he hopes for, whom he must still be able to pay.</summary>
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

    /// <summary>The weakest veteran, or once they have learnt everything the best of the others, who never overtake them.</summary>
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
