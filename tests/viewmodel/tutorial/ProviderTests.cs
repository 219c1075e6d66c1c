using Brassfold.Cinderlot.Model.Client;
using Brassfold.Cinderlot.Model.Fsm.Battle;
using Brassfold.Cinderlot.Model.Fsm.Tavern;
using Brassfold.Cinderlot.Model.Fsm.Warehouse;
using Brassfold.Cinderlot.Model.Fsm.Workshop;
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Quests;
using Brassfold.Cinderlot.Model.Tutorial;
using Brassfold.Cinderlot.Model.Warehouse;
using Brassfold.Cinderlot.ViewModel.Tavern;
using Brassfold.Cinderlot.ViewModel.Tutorial;
using Brassfold.Cinderlot.ViewModel.Warehouse;
using NSubstitute;
using static Brassfold.Cinderlot.Model.TutorialEnum;

namespace Cinderlot.Client.ViewModel.Tests.Tutorial;

public sealed class ProviderTests : IDisposable
{
    private readonly Stage stage = new();
    private readonly TutorialModel tutorials = new(Substitute.For<IClient>());
    private readonly IReadOnlyNestedStateMachine windows = Substitute.For<IReadOnlyNestedStateMachine>();

    private string? Line => tutorials.MessageKey.Value;

    [Theory]
    [InlineData(RarityEnum.Common, "mods")]
    [InlineData(RarityEnum.Uncommon, "create")] // common gear accepts no uncommon mods
    [InlineData(null, "create")]
    public void The_crafting_tutorial_explains_mods_only_if_the_player_has_a_common_mod(RarityEnum? mod, string line)
    {
        string[] lines = ["rarity", "mods", "modlist", "choosemod", "modinfo", "modeffect", "create"];
        SetTutorial(tutorial_equipmentcraft, "tutorial_equipmentcraft_", lines);
        var craft = Connect(new WorkshopEquipmentCraftWindowTutorialViewModel(tutorials, windows, Stock(mod)));
        Open<IEquipmentCraftState>();

        craft.NextStage();

        Assert.Equal(line, Line);
    }

    [Fact]
    public void A_tutorial_message_for_another_window_is_hidden_until_this_window_is_on_top()
    {
        SetTutorial(tutorial_equipmentcraft, "tutorial_equipmentcraft_", "mods", "modlist");
        var craft = Connect(new WorkshopEquipmentCraftWindowTutorialViewModel(tutorials, windows, Stock(RarityEnum.Common)));
        var mods = Connect(new WorkshopModSelectWindowTutorialViewModel(tutorials, windows));
        Open<IEquipmentCraftState>();
        Assert.True(craft.Mods.Value);

        craft.NextStage();
        tutorials.Tick();
        Assert.Null(Line);

        Open<IModSelectState>(layer: 1);
        craft.SendInfo(new OverlayInfo(() => { }, [], 0));
        Assert.Equal(("modlist", true, false), (Line, mods.ModList.Value, tutorials.RaycastTarget.Value));
    }

    [Theory]
    [InlineData(349, null)]
    [InlineData(350, "6")]
    public void Auto_battle_is_explained_only_after_the_story_has_unlocked_it(int storyStage, string? line)
    {
        SetTutorial(tutorial_2_combat, "", "1", "2", "3", "4", "5", "6");
        tutorials.UpdateQuests(new QuestStages(new() { AdditionalStageInfo = { [821] = storyStage } }), fromInit: true);
        var fight = Connect(new BattleTutorial2ViewModel(tutorials, windows));
        Open<IUserSelectSkillState>();

        fight.NextStage(5);
        tutorials.Tick();

        Assert.Equal((line, line is not null), (Line, fight.AboutAI.Value));
    }

    [Theory]
    [InlineData(false, "1 inactive active")]
    [InlineData(true, "1 active inactive")]
    public void The_tutorial_about_target_roles_first_explains_how_to_remove_a_role_if_all_roles_are_already_selected(
        bool hasEveryRole, string lines)
    {
        SetTutorial(tutorial_tactics_priority, "tutorial_tactics_targetpriority_change_", "1", "inactive", "active");
        var picker = Substitute.For<ITacticsWindowPrioritySelectViewModel>();
        ModelItemList<CharacterRoleEnum> roles = [.. Enum.GetValues<CharacterRoleEnum>().Skip(hasEveryRole ? 2 : 3)];
        picker.CurrentNode.Value!.GoalPriorities.Returns(roles);
        var priorities = Connect(new TacticsWindowPrioritySelectTutorialViewModel(tutorials, windows, picker));
        Open<ITacticPrioritySelectState>();
        Assert.Throws<InvalidOperationException>(() => priorities.AddRole(CharacterRoleEnum.Boss));

        List<string> shown = [];
        for (; Line is not null && shown.Count < 5; priorities.NextStage()) shown.Add(Line);

        Assert.Equal(lines, string.Join(' ', shown));
    }

    [Theory]
    [InlineData(false, true, "choose", 3)]
    [InlineData(false, false, null, 0)]
    [InlineData(true, true, null, 3)]
    [InlineData(true, false, null, 3)]
    public void The_talisman_tutorial_is_skipped_if_the_player_has_no_item_to_sacrifice(
        bool isGrown, bool hasSacrifice, string? line, int stageLeft)
    {
        SetTutorial(tutorial_talisman_upgrade, "", "intro", "info", "choose", "merge");
        var window = Substitute.For<ITalismanWindowViewModel>();
        var sacrifice = Substitute.For<IInventoryItemViewModel>();
        sacrifice.NameKey.Returns(hasSacrifice ? "talisman_tutorial_sacr_name" : "talisman_bone_name");
        window.Items.Returns(new ModelItemList<IInventoryItemViewModel> { sacrifice });
        var feeding = Connect(
            new TalismanUpgradeTutorialViewModel(tutorials, windows, window, Substitute.For<ITalismanWindowViewModelInternal>()));
        Open<ITalismanState>();
        Assert.True(feeding.Intro.Value);

        window.CurrentTalisman.Value!.IsMaxLevel.Returns(isGrown);
        feeding.NextStage(2);
        tutorials.Tick();

        Assert.Equal((line, stageLeft), (Line, tutorials.GetStageActiveIndex(tutorial_talisman_upgrade)));
    }

    [Theory]
    [InlineData(true, true, "cards")]
    [InlineData(false, true, null)]
    [InlineData(true, false, null)]
    public void The_hiring_tutorial_starts_only_if_the_player_can_afford_a_recruit_and_the_tavern_has_a_free_place(
        bool hasMoney, bool hasBed, string? line)
    {
        SetTutorial(tutorial_hire_2, "", "cards", "clock", "hire", "window", "end");
        var recruiting = Substitute.For<ITavernRecrutingViewModel>();
        var heroes = Substitute.For<IHeroesContainer>();
        ModelItemList<IRecruitViewModel> recruits = [];
        recruiting.Recruits.Returns(recruits);
        heroes.EnoughSpace.Returns(hasBed);
        var tutorial = Connect(new HireTutorial2ViewModel(tutorials, windows, recruiting, heroes));
        Open<ITavernAvailableMercenariesState>();
        Assert.Null(Line);

        var recruit = Substitute.For<IRecruitViewModel>();
        recruit.HirePriceSoft.CanPayPrice.Returns(new ModelItem<bool>(hasMoney));
        recruits.Add(recruit);
        tutorials.Tick();
        Assert.Equal(line, Line);

        recruits.ClearCollection();
        tutorial.NextStage(2);
        Assert.Equal("end", Line);
    }

    public void Dispose() => stage.Dispose();

    private static T Connect<T>(T provider) where T : ITutorialProviderViewModel
    {
        using var container = new Container();
        container.Inject(provider);
        return provider;
    }

    private static IWarehouseModel Stock(RarityEnum? rarity)
    {
        var mod = Substitute.For<IItem>();
        mod.EnumType.Returns(InventoryItemEnum.Mod);
        mod.Rarity.Returns(rarity ?? default);
        ModelItemList<IItem> items = rarity is null ? [] : [mod];
        var warehouse = Substitute.For<IWarehouseModel>();
        warehouse.Items.Returns(items);
        return warehouse;
    }

    private void SetTutorial(TutorialEnum tutorial, string idStem, params string[] lines) => tutorials.SetInfos(
        [new(tutorial, default, lines.Select((line, place) => new TutorialStage(place + 1, idStem + line, line, "", false)), 1)], []);

    private void Open<TState>(int layer = 0)
    {
        windows.OnLayerChange += Raise.Event<LayerChangeDelegate>(0, layer, typeof(TState));
        windows.OnStateChanged += Raise.Event<StateChangeDelegate>(null, typeof(TState), new LayerArgs(layer));
        tutorials.Tick();
    }
}
