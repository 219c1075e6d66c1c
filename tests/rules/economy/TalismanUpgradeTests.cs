/*
 * Checks talisman upgrades through server calls: how sacrificed items become experience, which
 * requests are refused, and how the upgrade reaches a hero who wears the talisman. A request names
 * the talisman, the sacrifices, a hero and a slot, and the last two are 0 when the talisman lies
 * in the inventory. The tests keep references to live objects, so values needed for comparison are
 * read before the call changes them.
 */
namespace Brassfold.Cinderlot.Tests.Rules.Economy;

public sealed class TalismanUpgradeTests
{
    private const string Duck = "talisman_bath_duck";
    private const string Rifle = "weapon_second_hand_rifle";

    [Fact]
    public async Task Items_sacrificed_for_a_talisman_upgrade_give_the_talisman_experience_points()
    {
        Game game = await Game.StartAsync();
        TalismanItem talisman = game.Give<TalismanItem>(Duck);
        TalismanItem other = game.Give<TalismanItem>(Duck);
        // The sacrificed talisman gets progress of its own, so that the inherited share of its
        // points is part of the sum.
        other.LevelContainer.Set(level: 2, points: 20);
        ulong[] sacrifices = [other.Id, game.GiveEquipment(Rifle, RarityEnum.Uncommon).Id];
        // Copied before the call because the upgrade changes the stats of this same object.
        Dictionary<int, decimal> expected = talisman.Stats.ToDictionary(stat => (int)stat.Key, stat => stat.Value.Value);

        await game.CallAsync(Calls.UpgradeTalisman, new Msg.UpgradeTalismanRequest(talisman.Id, sacrifices, 0, 0));

        Table<TalismanUpgradeExp> experience = game.Stuff.Get<TalismanUpgradeExp>();
        // Only a share of the collected points is passed on, and the cast drops the fraction: a
        // share of 0.5 of 25 points would give 12. The base experience for the rarity is added
        // afterwards in full.
        int inherited = (int)(game.Stuff.GlobalVariables.Talisman.RemainedExpPen * other.LevelContainer.TotalPoints);
        int points =
            inherited + experience.Row(other.Rarity).TalismanBaseExperience + experience.Row(RarityEnum.Uncommon).EquipBaseExperience;
        Assert.Equal(points, talisman.LevelContainer.TotalPoints);

        // The result is read from a pushed message, not from the return value of the call.
        var response = game.Pushed(Pushes.UpgradeTalismanResponse);
        Assert.Equal(sacrifices, response.ItemsChanges.RemovedItems.Select(item => item.Id));
        Assert.NotEmpty(response.Stats);
        // The response lists gains, not totals, so they are added to the old values. CreateOrAdd
        // also covers a stat the talisman did not have before.
        foreach (Msg.Stat gain in response.Stats)
            expected.CreateOrAdd(gain.Type, (decimal)gain.Value);
        Assert.Equal(expected, talisman.Stats.ToDictionary(stat => (int)stat.Key, stat => stat.Value.Value));
    }

    [Theory]
    [InlineData(nameof(Calls.UpgradeTalisman))]
    [InlineData(nameof(Calls.TutorialUpgradeTalisman))]
    public async Task An_invalid_list_of_sacrifices_is_rejected(string method)
    {
        Game game = await Game.StartAsync();
        ulong talisman = game.Give<Item>(Duck).Id;
        ulong rifle = game.GiveEquipment(Rifle).Id;

        // The valid rifle comes first in these lists and is used again in the next request, so a
        // refused request must not have consumed it.
        await game.RejectedAsync("twice", method, new Msg.UpgradeTalismanRequest(talisman, [rifle, rifle], 0, 0));
        await game.RejectedAsync("No holder contains 999", method, new Msg.UpgradeTalismanRequest(talisman, [rifle, 999], 0, 0));
        await game.RejectedAsync("You can't remove talisman", method, new Msg.UpgradeTalismanRequest(talisman, [rifle, talisman], 0, 0));
        // Here the target itself is wrong: a rifle is not a talisman, even though the inventory
        // contains its id.
        await game.RejectedAsync("not found", method, new Msg.UpgradeTalismanRequest(rifle, [], 0, 0));
    }

    [Fact]
    public async Task Upgrading_an_equipped_talisman_makes_its_hero_stronger()
    {
        Game game = await Game.StartAsync();
        TutorialStartSquad starter = game.Stuff.Get<TutorialStartSquad>()[0];
        var hero = new Hero(starter, game.Player.IdGenerator.GenerateHeroId(), game.Stuff, new Random(1));
        game.Player.Heroes.Add(hero);
        // Take removes the talisman from the inventory, so that it exists only in slot 1 of the
        // hero.
        var talisman = (TalismanItem)game.Player.Inventory.Take(game.Give<Item>("talisman_tutorial_base").Id);
        hero.Talismans.Add(1, talisman);
        decimal endurance = hero.CreatureStatsSum[StatType.Endurance].Value;
        ulong[] sacrifices = [game.GiveEquipment(Rifle, RarityEnum.Legendary).Id];

        // Slot 0 does not hold the talisman, so the hero id alone is not enough to find it. The
        // sacrifice must survive this refusal for the next call.
        await game.RejectedAsync("not found", Calls.UpgradeTalisman, new Msg.UpgradeTalismanRequest(talisman.Id, sacrifices, hero.Id, 0));
        await game.CallAsync(Calls.UpgradeTalisman, new Msg.UpgradeTalismanRequest(talisman.Id, sacrifices, hero.Id, 1));

        Assert.True(hero.CreatureStatsSum[StatType.Endurance].Value > endurance);
        // The upgrade raises maximum health through endurance, and current health has to follow it
        // instead of staying at the old value.
        Assert.Equal(hero.MaxHealth, hero.Health);
    }

    [Fact]
    public async Task The_tutorial_gives_a_free_talisman_level_only_once()
    {
        Game game = await Game.StartAsync();
        TalismanItem talisman = game.Give<TalismanItem>(Duck);
        var request = new Msg.UpgradeTalismanRequest(talisman.Id, [], 0, 0);

        await game.CallAsync(Calls.TutorialUpgradeTalisman, request);

        // The level is gained without sacrifices and without leftover points. Repeating the
        // identical request must then fail.
        Assert.Equal((2, 0), (talisman.LevelContainer.Level, talisman.LevelContainer.Points));
        await game.RejectedAsync("already used", Calls.TutorialUpgradeTalisman, request);
    }
}
