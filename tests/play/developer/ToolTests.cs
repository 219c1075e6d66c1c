using Brassfold.Cinderlot.Lib.Storage;
using Brassfold.Cinderlot.Model.Fsm.Battle;
using Brassfold.Cinderlot.Model.Fsm.Expedition;
using Brassfold.Cinderlot.Model.Fsm.LootSync;
using Brassfold.Cinderlot.Model.Fsm.Map;
using Brassfold.Cinderlot.Model.LootSync;
using Brassfold.Cinderlot.Model.Quests;
using Brassfold.Cinderlot.Model.Warehouse;
using Brassfold.Cinderlot.ViewModel.Battle;
using Brassfold.Cinderlot.ViewModel.Developer;
using Brassfold.Cinderlot.ViewModel.Expedition;
using Brassfold.Cinderlot.ViewModel.Map;

namespace Brassfold.Cinderlot.Tests.Play.Developer;

/// <summary>Tests that changes in the developer panels affect the client, the server and the next login.</summary>
public sealed class ToolTests
{
    [Fact]
    public void The_developer_tools_can_set_currencies_and_resources()
    {
        using TestClient game = Start();
        IResourcesToolViewModel tool = Open<IResourcesToolViewModel>(game);
        int size = game.OnServer.ResourcesHolder.Resources[ResourceEnum.Parts].Capacity;

        foreach ((string name, int amount) in new[] { ("Soft", 5000), ("Parts", size + 100) })
        {
            ResourceAmount entry = tool.Amounts.Single(entry => entry.Name == name);
            entry.Send(amount);
            game.Settle();
            Assert.Equal(Math.Min(amount, name == "Soft" ? amount : size), entry.Amount.Value);
        }

        Assert.True(tool.IsInteractive.Value);
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void The_developer_tools_move_a_quest_to_the_selected_node_even_if_several_nodes_have_the_same_stage()
    {
        using TestClient game = Start(TestWorld.Town);
        IQuestToolViewModel tool = Open<IQuestToolViewModel>(game);

        Pick(tool.Quest, "1484", "Quest id: 1484");
        Assert.False(tool.CanSend.Value);
        Pick(tool.Stage, "80", "ChangeQuestLog");
        tool.Send();
        game.Settle();

        string description = game.Get<IQuestManager>().Logs.Single(log => log.ID == 1484).DescriptionKey.Value;
        Assert.Equal("quest_1484_log_80", description);
        tool.Quest.Clear();
        Assert.Equal((false, false), (tool.CanSend.Value, tool.Stage.IsOpen.Value));
    }

    [Fact]
    public void The_developer_tools_can_start_a_battle_on_the_map_but_not_in_the_town()
    {
        using TestClient game = Start(seed: seed => seed.Veteran().Squad(10).Give("questitem_aviafuel"));
        IBattleToolViewModel tool = Open<IBattleToolViewModel>(game);
        Pick(tool.Squad, "litter", "squad_litter");
        Assert.False(tool.CanSend.Value);
        tool.Send();
        game.Settle();
        Assert.Null(game.OnServer.Battle.Monster);

        var field = new TestBattle(game);
        field.Depart();
        Assert.False(tool.IsActive.Value);
        game.RunUntil<IStayOnMapState>();
        Open<IBattleToolViewModel>(game);
        Assert.True(tool.CanSend.Value);
        tool.Send();

        game.RunUntil<IFightState>();
        Assert.True(field.Fight());
        game.Get<IVictoryViewModel>().Close();
        game.RunUntil<IMapState>();
        game.Settle();
        if (game.Window is LootSyncState) game.Get<ILootSyncModel>().CollectAllButtonPressed();
        game.Settle();
        game.Get<IMapViewModel>().GoTeleport();
        game.Get<IEvacuationPopupViewModel>().EvacuateForPayment();
        game.RunUntil<ExpeditionReturnState>();
        game.Settle();
        Assert.True(game.Get<IReturnPopup>().Soft.Value > 0);
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void The_developer_tools_create_an_item_as_soon_as_it_is_selected()
    {
        using TestClient game = Start();
        IAnyItemToolViewModel tool = Open<IAnyItemToolViewModel>(game);
        tool.SetItemCount(3);

        foreach ((int index, string kind) in tool.Kinds.Index().Where(entry => entry.Item != "Talismans"))
        {
            tool.SetKind(index);
            string key = tool.Item.Options.Value[0];
            int before = Count(key);
            tool.Item.Choose(0);
            game.Settle();
            Assert.Equal((kind, 3), (kind, Count(key) - before));
            Assert.Null(tool.Item.Chosen.Value);
        }

        game.AssertSameAfterLogin();

        int Count(string key) => game.Get<IWarehouseModel>().Peek(key);
    }

    [Fact]
    public void The_developer_tools_create_a_talisman_with_the_selected_bonuses()
    {
        using TestClient game = Start();
        IAnyItemToolViewModel tool = Open<IAnyItemToolViewModel>(game);
        tool.SetKind(tool.Kinds.Index().Single(kind => kind.Item == "Talismans").Index);
        Pick(tool.Item, "tutorial_base", "talisman_tutorial_base");

        // Null keeps the default, which is the lowest value. 3.04 is rounded, and 100 is above the highest value.
        foreach (float? value in new float?[] { null, 3.04f, 100 })
        {
            TStatViewModel bonus = tool.AvailableStats.Value.Single();
            if (value is not null) bonus.Set(value.Value);
            tool.AddTalismanStat(bonus);
        }

        decimal[] chosen = [.. tool.SelectedStats.Value.Select(bonus => bonus.Value)];
        Assert.Equal([tool.SelectedStats.Value[0].Min, 3, tool.SelectedStats.Value[2].Max], chosen);
        tool.Send();
        game.Settle();

        var talisman = (Lib.Model.TalismanItem)game.OnServer.Inventory.Get("talisman_tutorial_base");
        Assert.Equal((3, chosen.Sum()), (talisman.LevelContainer.Level, talisman.Stats.Single().Value.Value));
        Assert.Null(tool.Item.Chosen.Value);
        game.AssertSameAfterLogin();
    }

    [Theory]
    [InlineData("unique_pistol")]
    [InlineData("weapon_second_hand_rifle")]
    public void The_developer_tools_create_equipment_with_the_selected_mods_and_values(string key)
    {
        using TestClient game = Start();
        ICraftToolViewModel tool = Open<ICraftToolViewModel>(game);
        Pick(tool.Equipment, key, key);
        game.Settle();
        Assert.Equal(key.StartsWith("weapon"), tool.IsCommon.Value);
        if (tool.IsCommon.Value) tool.SetRarity(RarityEnum.Epic);
        game.Settle();

        while (!tool.CanSend.Value)
        {
            if (tool.CanAddMod.Value) tool.AddMod();
            else tool.Next.Choose(0);
        }

        Assert.False(tool.Next.IsOpen.Value);
        TAffixViewModel[] affixes = [.. tool.Result.Value.SelectMany(mod => mod.Affixes)];
        foreach (TAffixViewModel affix in affixes) affix.Set(affix.Max);
        tool.Send();
        game.Settle();

        var piece = (Lib.Model.EquipmentItem)game.OnServer.Inventory.Get(key);
        Assert.Equal(affixes.Select(affix => affix.Key), piece.Affixes.Select(affix => affix.Affix));
        Assert.All(piece.Affixes, affix => Assert.True(affix.Roll > 0.5m));
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void The_developer_tool_for_crafting_lists_the_available_mods_again_after_a_reconnect()
    {
        using TestClient game = Start();
        ICraftToolViewModel tool = Open<ICraftToolViewModel>(game);
        Pick(tool.Equipment, "unique_pistol", "unique_pistol");
        game.CutAndReconnect();

        tool.Close();
        Open<ICraftToolViewModel>(game);

        Assert.Equal("unique_pistol", tool.Equipment.Chosen.Value);
        Assert.NotEmpty(tool.Next.Options.Value);
    }

    [Fact]
    public void The_developer_tools_create_the_item_that_was_selected_last()
    {
        using TestClient game = Start();
        ICraftToolViewModel tool = Open<ICraftToolViewModel>(game);
        Pick(tool.Equipment, "unique_vest", "unique_vest");
        tool.Equipment.Clear();
        Pick(tool.Equipment, "unique_pistol", "unique_pistol");
        game.Settle();

        Assert.Equal("unique_pistol", Assert.Single(tool.Result.Value).Key);
    }

    private static TestClient Start(IStuff? world = null, Action<Seed>? seed = null) =>
        new TestHost(world, settings => settings.DeveloperTools = true).AddClient().LogIn(seed ?? (player => player.Veteran()));

    private static T Open<T>(TestClient game) where T : IToolViewModel
    {
        var tool = game.Get<T>();
        tool.Open();
        game.Settle();
        return tool;
    }

    private static void Pick(IToolPick pick, string typed, string text)
    {
        pick.Type(typed);
        pick.Choose(pick.Options.Value.Index().First(option => option.Item.Contains(text)).Index);
    }
}
