namespace Cinderlot.Crowd;

// This part hires, trains and selects heroes.
internal sealed partial class Player
{
    private const int HeroesWanted = 8;
    private const int LevelOfPromotion = 20;

    private const string Manual = "questitem_manual";

    // The last known price for hiring a recruit of each rarity.
    private readonly Dictionary<int, double> hirePrices = [];

    // The heroes that have replaced a main hero.
    private readonly HashSet<ulong> successors = [];

    /// <summary>
    /// The four main heroes, whom the player trains first. Each has a different role if possible. A support hero is only included if
    /// another role is missing.
    /// </summary>
    private HeroResponse[] MainHeroes
    {
        get
        {
            HeroResponse[] all =
            [
                .. state.Heroes.OrderByDescending(hero => successors.Contains(hero.Id)).ThenByDescending(hero => hero.Level)
                    .ThenBy(hero => hero.Id),
            ];
            return [.. all.DistinctBy(hero => hero.Role).OrderBy(hero => hero.Role == (int)CharacterRoleEnum.Support).Union(all).Take(4)];
        }
    }

    /// <summary>
    /// The heroes that the player replaces by rarer recruits. These are the main heroes. If all of them have the highest rarity, these are
    /// the other heroes in the tavern.
    /// </summary>
    private HeroResponse[] Replaceable => MainHeroes is var best && best.All(hero => hero.Rarity == (int)RarityEnum.SupaLegendary)
        ? [.. state.HeroesInTavern.Except(best)]
        : best;

    private int LowestRarity => Replaceable.Select(hero => hero.Rarity).DefaultIfEmpty((int)RarityEnum.SupaLegendary).Min();

    /// <summary>
    /// The price for hiring a recruit of the next higher rarity, or the highest known price if the player has not seen such a recruit yet.
    /// Null if all replaceable heroes have the highest rarity.
    /// </summary>
    private double? NextHirePrice => LowestRarity + 1 is <= (int)RarityEnum.SupaLegendary and var rarity
        ? hirePrices.GetValueOrDefault(rarity, hirePrices.Values.DefaultIfEmpty().Max())
        : null;

    private int Strength => MainHeroes.Sum(hero => hero.Level);
    private decimal Power => bot.PowerOf(MainHeroes);
    private IEnumerable<HeroResponse> MainHeroesInTavern =>
        MainHeroes.IntersectBy(state.HeroesInTavern.Select(hero => hero.Id), hero => hero.Id);

    private async Task RecruitAsync()
    {
        foreach (RecruitMessage seen in state.Data.HeroesContainerData.Recruits)
            if (seen.HirePriceSoft is { PriceUnits: [{ Amount: > 0 } coins] }) hirePrices[seen.Rarity] = coins.Amount;

        await ReplaceAsync();

        // When all heroes have reached their maximum level, the player hires more of them, so that he can continue to train.
        int wanted = state.Heroes.All(hero => hero.IsMaxLevel) ? state.Data.TavernData.MaxCapacity : HeroesWanted;
        if (state.Heroes.Count() < wanted && state.Data.HeroesContainerData.Recruits.MinBy(recruit => recruit.Rarity) is { } recruit)
            await HireAsync(recruit);
    }

    private async Task<bool> HireAsync(RecruitMessage recruit)
    {
        if (!Affords(recruit.HirePriceSoft)) return false;

        await CallAsync(nameof(Calls.ReserveRecruit), new ReserveRecruitRequest(recruit.Id));
        await BuyAsync(
            new(recruit.HirePriceSoft, (PlayerState.HeroLevels, 1)), nameof(Calls.BuyHero), new BuyHeroRequest((int)CurrencyEnum.Soft));
        state.Data.HeroesContainerData.Recruits.Remove(recruit);
        return true;
    }

    /// <summary>Replaces a hero by a rarer recruit. If there is none, uses a contract or pays for new recruits.</summary>
    private async Task ReplaceAsync()
    {
        // The player first promotes his current heroes, because this is cheaper than replacing them.
        if (MainHeroesInTavern.Count() < 4 || MainHeroes.Any(hero => hero.Level <= LevelOfPromotion)) return;
        if (state.Held(Manual) == 0)
        {
            // The player needs another manual, because the new hero could not be promoted without one.
            lacking.Add(Manual);
            return;
        }

        foreach (RecruitMessage recruit in state.Data.HeroesContainerData.Recruits.OrderByDescending(recruit => recruit.Rarity).ToArray())
        {
            HeroResponse? former = Replaceable.FirstOrDefault(
                hero => hero.Rarity < recruit.Rarity && (hero.Role == recruit.Role || !MainHeroes.Contains(hero)));
            if (former is null || !state.HasRoomFor(former.Equipment.Values)) continue;

            bool isMainHero = MainHeroes.Contains(former);
            if (!await HireAsync(recruit)) continue;

            diary.CountEvent(isMainHero ? "replaces a main hero" : "replaces one of the others");
            if (isMainHero) successors.Add(state.HeroesInTavern[^1].Id);
            await CallAsync(nameof(Calls.DismissHero), former.Id);
            return;
        }

        if (state.Warehouse.Find(IsUsefulContract) is { } contract)
        {
            await CallAsync(
                nameof(Calls.ForceGenerateMercenariesUsingContract), new ForceGenerateMercenariesUsingContractRequest(contract.Id));
            visitEnds = played;
        }
        else if (NextHirePrice is { } hirePrice)
        {
            await RefreshRecruitsAsync(hirePrice);
        }
    }

    /// <summary>
    /// Pays the tavern for new recruits if the fee is low compared with the player's money or the price of hiring. The player always keeps
    /// enough coins to hire a recruit.
    /// </summary>
    private async Task RefreshRecruitsAsync(double hirePrice)
    {
        TavernStartData tavern = state.Data.TavernData;
        double coins = state.Held(Coins);
        double fee = tavern.UpgradeForSoftCurrencyPrice.PriceUnits[0].Amount;
        double gems = tavern.UpgradeForHardCurrencyPrice.PriceUnits[0].Amount;
        if (coins >= hirePrice + fee && fee * CheapPart <= Math.Max(hirePrice, coins - hirePrice))
            await UpgradeAsync(new(tavern.UpgradeForSoftCurrencyPrice), nameof(Calls.ForcedGenerationOfMercenariesForSoftCurrency));
        else if (coins >= hirePrice && gems * CheapPart <= state.Held(nameof(CurrencyEnum.Hard)))
            await UpgradeAsync(new(tavern.UpgradeForHardCurrencyPrice), nameof(Calls.ForcedGenerationOfMercenariesForHardCurrency));
    }

    private bool IsUsefulContract(Item item) => item.Type == (int)ItemEnum.ContractItem && item.Rarity > LowestRarity;

    /// <summary>
    /// Returns the main hero with the lowest level. When all of them have the maximum level, returns the best of the others, who never get
    /// a higher level than the main heroes.
    /// </summary>
    private HeroResponse? FindTrainee()
    {
        if (MainHeroesInTavern.MinBy(hero => hero.Level) is { IsMaxLevel: false } lowest) return lowest;
        if (!MainHeroes.All(hero => hero.IsMaxLevel)) return null;

        int highest = MainHeroes.Min(hero => hero.Level);
        return state.HeroesInTavern.Except(MainHeroes).Where(hero => hero.Level < highest).MaxBy(hero => hero.Level);
    }

    private async Task TrainAsync()
    {
        TavernStartData tavern = state.Data.TavernData;
        while (played < visitEnds && FindTrainee() is { } hero)
        {
            bool trained = await (hero.MasterLevelUpgradeRequired ? PromoteAsync(hero)
                : hero.Level >= tavern.CurrentMaxLevelHeroes
                    ? UpgradeAsync(new(tavern.PriceNextLevelUpgrade), nameof(Calls.UpgradeTavernLevel))
                : BuyAsync(new(hero.NextLevelUpCost, (PlayerState.HeroLevels, 1)), nameof(Calls.LevelUpHero), hero.Id));
            if (!trained) return;
        }
    }

    private async Task<bool> PromoteAsync(HeroResponse hero) =>
        (await CallAsync<PromoteHeroDataResponse>(nameof(Calls.GenerateDataToPromoteHero), hero.Id))
            .Data.MinBy(_ => random.Next()) is { } master
        && await BuyAsync(new(master.CurrencyCost), nameof(Calls.PromoteHero), new PromoteHeroRequest(hero.Id, master.Key));
}
