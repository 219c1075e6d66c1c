using Tarnel.Rpc;

namespace Brassfold.Cinderlot.Lib;

public partial class ServerSession
{
    private bool tutorialTalismanLevelGiven;

    [RemotingMethod(nameof(Calls.UpgradeTalisman))]
    public void UpgradeTalisman(Msg.UpgradeTalismanRequest request)
    {
        TalismanItem talisman = GetTalismanItemToUpgrade(request);
        Item[] sacrifices = GetSacrifices(request);
        int points = sacrifices.Sum(item => TalismanUpgrade.PointsFor(item, stuff));

        ProcessTalismanUpgrade(request, sacrifices, new TalismanUpgrade(talisman, points, stuff, random));
    }

    [RemotingMethod(nameof(Calls.TutorialUpgradeTalisman))]
    public void TutorialUpgradeTalisman(Msg.UpgradeTalismanRequest request)
    {
        if (tutorialTalismanLevelGiven) throw new InvalidOperationException("The tutorial's talisman upgrade is already used");
        TalismanItem talisman = GetTalismanItemToUpgrade(request);
        Item[] sacrifices = GetSacrifices(request);
        var upgrade = new TalismanUpgrade(talisman, talisman.LevelContainer.PointsToNextLevel, stuff, random);

        // This free upgrade is possible only once. Otherwise, a player who never finishes the tutorial would get a level after each login.
        tutorialTalismanLevelGiven = true;
        modelPlayer.Tutorial.SaveAllButLast(TutorialEnum.tutorial_talisman_upgrade);
        ProcessTalismanUpgrade(request, sacrifices, upgrade);
    }

    // Rejects the free upgrade of the talisman tutorial if the player had already used it or finished the tutorial before the login. This
    // is checked only at the login, so a client could also report the last stage of the tutorial before it requests the upgrade.
    private void Talismans_OnStarting() =>
        tutorialTalismanLevelGiven |=
            modelPlayer.Tutorial.TutorialInfos.GetValueOrDefault(TutorialEnum.tutorial_talisman_upgrade) is { Stage: > 0 };

    private TalismanItem GetTalismanItemToUpgrade(Msg.UpgradeTalismanRequest request)
    {
        if (request.TalismanLocation != (int)TalismanLocation.Tavern)
            return modelPlayer.Inventory.TalismansInventory.GetItem<TalismanItem>(request.TalismanId);

        // Rejects the upgrade while the hero is in a battle. The talisman changes the hero's stats, so the upgrade would change the battle.
        Hero wearer = modelPlayer.Heroes.First(hero => hero.Id == request.HeroId);
        if (modelPlayer.Battle.IsFighting(wearer)) throw new InvalidOperationException($"Hero {wearer.Id} is in a battle");

        return wearer.Talismans.Items.Values.First(worn => worn.Id == request.TalismanId);
    }

    private Item[] GetSacrifices(Msg.UpgradeTalismanRequest request)
    {
        if (request.IdsToRemove.Contains(request.TalismanId)) throw new InvalidOperationException("You can't remove talisman for upgrade");
        if (request.IdsToRemove.Distinct().Count() < request.IdsToRemove.Count) throw new ArgumentException("An item is sacrificed twice");

        return [.. request.IdsToRemove.Select(modelPlayer.Inventory.Get)];
    }

    private void ProcessTalismanUpgrade(Msg.UpgradeTalismanRequest request, Item[] sacrifices, TalismanUpgrade upgrade)
    {
        ItemsHolder.TakeResult taken = modelPlayer.Inventory.TakeAll(sacrifices);
        upgrade.Apply();
        RequestCheckpoint(); // without this save, the same upgrade could give different stats after a crash

        // The upgrade may have increased the hero's maximum health, and a hero at home always has full health.
        if (request.TalismanLocation == (int)TalismanLocation.Tavern) modelPlayer.Heroes.First(hero => hero.Id == request.HeroId).Reset();
        if (upgrade.LevelsGained > 0) modelPlayer.DailyQuests.RegisterEvent(TaskTypeEnum.task_talisman, upgrade.LevelsGained);

        Send(Pushes.UpgradeTalismanResponse, new Msg.UpgradeTalismanResponse(
            ItemsHolderChangeMessageFactory.Create(stuff, taken),
            request.TalismanId,
            upgrade.Gains.Stats.Select(gain => StatMessageFactory.Create(gain.Key, gain.Value)),
            upgrade.Gains.Perks,
            request.HeroId,
            request.TalismanLocation));
    }
}
