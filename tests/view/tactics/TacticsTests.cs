using Brassfold.Cinderlot.Model.Fsm.Tavern;
using Brassfold.Cinderlot.Model.Tavern;
using Brassfold.Cinderlot.Model.Tutorial;
using Brassfold.Cinderlot.View.Tactics;
using Cinderlot.Client.View.Tests.Tavern;
using Cinderlot.Client.View.Tests.Tutorial;

namespace Cinderlot.Client.View.Tests.Tactics;

public sealed class TacticsTests
{
    [Theory]
    [InlineData("English")]
    [InlineData("Russian")]
    public void A_tactic_can_have_up_to_ten_rules(string language)
    {
        using TestClient game = TestClient.Watch(seed => seed.Veteran().NamedHeroes());
        game.SetLanguage(language);
        OpenTactics(game);
        game.Stage.Picture($"tactics-{language}");
        Assert.Contains(game.Get<ILocalization>().GetText("bar_charinfo_tactics_unnamed"), game.Stage.Texts());

        while (Rules(game).Count < 10) AddRule(game);
        Assert.DoesNotContain(game.Get<ILocalization>().GetText("bar_charinfo_tactics_addnode"), game.Stage.Texts());

        TacticNodeView second = Rows(game)[1];
        Press(game, second.UpArrowButtonRectTransform);
        Assert.Same(second, Rows(game)[0]);
        Press(game, Rows(game)[2].RemoveNodeButtonRectTransform);
        Assert.Equal(Enumerable.Range(1, 9), Rows(game).Select(row => row.Priority));
        game.Stage.Click(game.Stage.Views<TacticsWindowView>().Single().InputFieldRectTransform);
        game.Stage.Type("Shield first");
        string[] expected = [.. Rules(game).Select(Describe)];
        game.Stage.Tap("back");

        game.LogIn();
        OpenTactics(game);
        Assert.Equal(expected, Rules(game).Select(Describe));
        Assert.Contains("Shield first", game.Stage.Texts());
    }

    [Fact]
    public void When_a_rule_of_a_tactic_is_removed_the_rules_below_it_move_up_smoothly()
    {
        using TestClient game = TestClient.Watch(seed => seed.Veteran().NamedHeroes());
        OpenTactics(game);
        TacticNodeView last = Rows(game)[^1];
        List<float> heights = [last.ScreenPoint().Y];

        game.Stage.Input.PressPointer(Rows(game)[1].RemoveNodeButtonRectTransform.ScreenPoint());
        game.Stage.RunFrames();
        game.Stage.Input.ReleasePointer(Rows(game)[1].RemoveNodeButtonRectTransform.ScreenPoint());
        for (int frame = 0; frame < 30; frame++)
        {
            game.Stage.RunFrames();
            heights.Add(last.ScreenPoint().Y);
        }

        Assert.Equal(240, heights[^1] - heights[0], tolerance: 1f);
        Assert.All(heights.Zip(heights.Skip(1)), step => Assert.InRange(step.Second - step.First, 0, 60));
    }

    [Fact]
    public void Confirming_the_health_condition_of_a_tactic_without_a_change_does_not_alter_its_value()
    {
        using TestClient game = TestClient.Watch(seed => seed.Veteran().NamedHeroes());
        OpenTactics(game);
        string[] before = [.. Rules(game).Select(Describe)];
        Assert.Contains(Rules(game), rule => rule.ConditionHealth.Value * 10 % 1 != 0);

        for (int i = 0; i < before.Length; i++)
        {
            Press(game, Rows(game)[i].HealthConditionRectTransform);
            game.Stage.Tap("general_apply");
        }

        Assert.Equal(before, Rules(game).Select(Describe));
    }

    [Theory]
    [InlineData("English")]
    [InlineData("Russian")]
    public void The_player_can_change_every_condition_of_a_tactic_in_its_own_window(string language)
    {
        using TestClient game = TestClient.Watch(seed => seed.Veteran().NamedHeroes());
        game.SetLanguage(language);
        OpenTactics(game, "Bunker");

        Press(game, Rows(game)[0].SkillButtonRectTransform);
        game.Stage.Picture($"tactics-skill-{language}");
        game.Stage.Press(Key.Escape);
        game.Stage.RunFor(0.3);

        Press(game, Rows(game)[0].HealthConditionRectTransform);
        game.Stage.Picture($"tactics-health-{language}");
        game.Stage.Click(game.Stage.Views<TacticsHealthSelectView>().Single().GetInChildren<Slider>()!.ScreenPoint(0.72f));
        game.Stage.Tap("general_apply");
        Assert.Equal(0.5f, Rules(game)[0].ConditionHealth.Value);

        TacticNodeView all = Rows(game).First(row => row.AmountConditionRectTransform is not null);
        Press(game, all.AmountConditionRectTransform!);
        game.Stage.Picture($"tactics-amount-{language}");
        game.Stage.Click(game.Stage.Views<TacticsAmountSelectWindowView>().Single().GetAllInChildren<Button>()[2]);
        game.Stage.RunFor(0.3);
        Assert.Equal(2, Rules(game)[all.Priority - 1].ConditionAmount.Value);

        TacticNodeView single = Rows(game).First(row => row.PriorityConditionRectTransform is not null);
        Press(game, single.PriorityConditionRectTransform!);
        TacticsPrioritySelectWindowView picker = game.Stage.Views<TacticsPrioritySelectWindowView>().Single();
        CharacterRoleEnum[] wanted = [.. Rules(game)[single.Priority - 1].GoalPriorities, picker.InactiveRoles[1].Role];
        game.Stage.Click(picker.InactiveRoles[1]);
        game.Stage.RunFor(0.1);
        Assert.Equal(wanted, picker.ActiveRoles.Select(role => role.Role));
        game.Stage.Picture($"tactics-targets-{language}");
        game.Stage.Tap("close");

        game.Get<ITacticsModel>().ChangeTacticName("");
        game.Stage.Tap("bar_charinfo_tactics_goto_change_tactic");
        game.Stage.Tap("bar_charinfo_tactics_select_add_tactic");
        string unnamed = game.Get<ILocalization>().GetText("bar_charinfo_tactics_unnamed");
        game.Stage.RunFor(0.3);
        TacticListItemView[] lines = [.. game.Stage.Views<TacticListItemView>().Where(line => line.Owner.Active)];
        Assert.Equal(2, lines.Length);
        Assert.All(lines, line => Assert.Contains(line.GetAllInChildren<TextLabel>(), label => label.Text == unnamed));
        game.Stage.Picture($"tactics-list-{language}");
        game.Stage.Tap("close");
        Assert.IsType<TacticsState>(game.Window);
    }

    [Fact]
    public void The_tutorial_about_tactics_first_explains_the_rules_and_then_the_order_of_targets()
    {
        using TestClient game = TestClient.Watch(
            seed => seed.Veteran().NamedHeroes().RestartTutorials(TutorialEnum.tutorial_tactics, TutorialEnum.tutorial_tactics_priority));
        OpenTactics(game, "Bunker");

        string[] lines = ["intro", "nodeorder", "share"];
        Assert.Equal(lines.Select(line => $"tutorial_tactics_{line}"), game.PlayTutorial("tutorial-tactics"));

        Press(game, Rows(game).First(row => row.PriorityConditionRectTransform is not null).PriorityConditionRectTransform!);
        Assert.Equal("tutorial_tactics_targetpriority_change_1", game.PlayTutorial("tutorial-targets")[0]);
        Assert.IsType<TacticPrioritySelectState>(game.Window);
    }

    [Fact]
    public void The_tutorial_about_tactics_waits_until_the_player_has_added_a_rule()
    {
        using TestClient game = TestClient.Watch(seed => seed.Veteran().NamedHeroes().RestartTutorials(TutorialEnum.tutorial_tactics));
        game.EnterTavern();
        game.ShowHero("Bunker");
        game.Get<ITacticsModel>().SetCurrentTactic(game.Get<ITavernModel>().CurrentHero.Value!.Class.Value, 0);
        foreach (ITacticNodeModel _ in Rules(game)) game.Get<ITacticsModel>().RemoveNode(1);
        game.Stage.Tap("tactic");
        game.Stage.RunFor(1);
        Assert.Null(game.Get<ITutorialOverlayModel>().MessageKey.Value);

        game.Stage.Tap("bar_charinfo_tactics_addnode");
        game.Stage.RunFor(1);
        Assert.Equal("tutorial_tactics_intro", game.Get<ITutorialOverlayModel>().MessageKey.Value);
    }

    [Fact]
    public void The_tooltip_of_a_skill_disappears_as_soon_as_the_player_presses_the_button()
    {
        using TestClient game = TestClient.Watch(seed => seed.Veteran().NamedHeroes());
        OpenTactics(game);
        string name = game.Get<ILocalization>().GetText(Rules(game)[0].Skill.Value + "_name");
        RectTransform button = Rows(game)[0].SkillButtonRectTransform;
        game.Stage.Input.MovePointer(button.ScreenPoint());
        game.Stage.RunFor(0.6);
        Assert.Contains(name, game.Stage.Texts());

        game.Stage.Input.PressPointer(button.ScreenPoint());
        game.Stage.RunFor(0.1);

        Assert.DoesNotContain(name, game.Stage.Texts());
    }

    private static void OpenTactics(TestClient game, string hero = "Kestrel")
    {
        game.EnterTavern();
        game.ShowHero(hero);
        game.Stage.Tap("tactic");
        Assert.IsType<TacticsState>(game.Window);
        game.Stage.RunFor(0.3);
    }

    /// <summary>Clicks the right end of the row with the plus sign.</summary>
    private static void AddRule(TestClient game)
    {
        RectTransform row = game.Stage.Views<TacticNodesView>().Single().Transform.Children.OfType<RectTransform>().Last();
        row.GetInParents<ScrollView>()!.Reveal(row);
        game.Stage.RunFrames(2);
        int before = Rules(game).Count;
        game.Stage.Click(row.ScreenPoint(0.98f));
        game.Stage.RunFor(0.3);
        Assert.Equal(before + 1, Rules(game).Count);
    }

    private static void Press(TestClient game, RectTransform target)
    {
        target.GetInParents<ScrollView>()!.Reveal(target);
        game.Stage.RunFrames(2);
        game.Stage.Click(target);
        game.Stage.RunFor(0.3);
    }

    private static TacticNodeView[] Rows(TestClient game) => [.. game.Stage.Views<TacticNodesView>().Single().Rows];

    private static List<ITacticNodeModel> Rules(TestClient game) =>
        [.. game.Get<ITacticsModel>().CurrentTactic.Value!.TacticNodes.OrderBy(node => node.Priority.Value)];

    private static string Describe(ITacticNodeModel rule) =>
        $"{rule.Skill.Value} {rule.ConditionHealth.Value} {rule.ConditionAmount.Value} {string.Join(",", rule.GoalPriorities)}";
}
