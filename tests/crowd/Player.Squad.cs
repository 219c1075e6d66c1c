namespace Cinderlot.Crowd;

// Whom he hires, trains and takes along.
internal sealed partial class Player
{
    private const int HeroesWanted = 8;
    private const int LevelOfPromotion = 20;

    // He asks for other recruits only while he could do so that often, or he could not hire them.
    private const int RefreshesKept = 20;
    private const string Manual = "questitem_manual";

    /// <summary>The four whom he trains: the best of each trade, and a technician only if there is nobody else.</summary>
    private HeroResponse[] Veterans
    {
        get
        {
            HeroResponse[] all = [.. me.Heroes.OrderByDescending(hero => hero.Level).ThenBy(hero => hero.Id)];
            return [.. all.DistinctBy(hero => hero.Role).OrderBy(hero => hero.Role == (int)CharacterRoleEnum.Support).Union(all).Take(4)];
        }
    }

    private int Strength => Veterans.Sum(hero => hero.Level);
    private IEnumerable<HeroResponse> VeteransAtHome => Veterans.IntersectBy(me.AtHome.Select(hero => hero.Id), hero => hero.Id);

    private async Task RecruitAsync()
    {
        await ReplaceAsync();
        if (me.Heroes.Count() < HeroesWanted && me.Data.HeroesContainerData.Recruits.MinBy(recruit => recruit.Rarity) is { } recruit)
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

    /// <summary>Lets a rarer recruit take a veteran's place, and asks for other recruits while nobody is rare enough.</summary>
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
            HeroResponse? veteran = Veterans.FirstOrDefault(hero => hero.Role == recruit.Role && hero.Rarity < recruit.Rarity);
            if (veteran is null || !me.HasRoomFor(veteran.Equipment.Values) || !await HireAsync(recruit)) continue;

            diary.Note("replaces a veteran");
            await CallAsync(nameof(Calls.DismissHero), veteran.Id);
            return;
        }

        if (me.Warehouse.Find(IsWelcomeLetter) is { } letter)
        {
            await CallAsync(
                nameof(Calls.ForceGenerateMercenariesUsingContract), new ForceGenerateMercenariesUsingContractRequest(letter.Id));
            sittingEnds = played;
        }
        else if (me.Data.TavernData.UpgradeForSoftCurrencyPrice is { PriceUnits: [var coins] } price
            && me.Held(Picture.NameOf(coins)) > RefreshesKept * coins.Amount)
        {
            await UpgradeAsync(new(price), nameof(Calls.ForcedGenerationOfMercenariesForSoftCurrency));
        }
    }

    private bool IsWelcomeLetter(Item item) =>
        item.Type == (int)ItemEnum.ContractItem && item.Rarity > Veterans.Min(hero => hero.Rarity);

    private async Task TrainAsync()
    {
        TavernStartData tavern = me.Data.TavernData;
        while (played < sittingEnds && VeteransAtHome.MinBy(hero => hero.Level) is { IsMaxLevel: false } hero)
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
