using Brassfold.Cinderlot.Model.Client;
using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Tavern;
using NSubstitute;

namespace Cinderlot.Client.Model.Tests.Tactics;

public sealed class TacticsModelTests : IDisposable
{
    private const string Good = """{ "ClassKey": "gunner", "Id": 7, "Cells": [ { "CellPriority": 1, "SkillKey": "shot" } ], "Later": 1 }""";

    private readonly Stage stage = new(new());
    private readonly IHero hero = Substitute.For<IHero>();
    private readonly TacticsModel tactics;

    public TacticsModelTests()
    {
        hero.Class.Returns(new ModelItem<string>("gunner"));
        hero.Skills.Returns(new ModelItem<IReadOnlyList<Skill>>([SkillOf("shot")]));
        ITavernModel tavern = Substitute.For<ITavernModel>();
        tavern.CurrentHero.Returns(new ModelItem<IHero?>(hero));
        tactics = new TacticsModel(tavern, Substitute.For<INestedStateMachine>(), Substitute.For<IClient>());
    }

    public void Dispose() => stage.Dispose();

    [Theory]
    [InlineData("""{ "ClassKey": "gunner", "Id": "seven" }""", true)]
    [InlineData("""{ "ClassKey": "wizard" }""", true)]
    [InlineData("12", true)]
    [InlineData("""{ "ClassKey": "gunner", "Cells": [ { "SkillKey": "forgotten" } ] }""", false)]
    public void An_unreadable_tactic_does_not_affect_the_others(string bad, bool textIsKept)
    {
        string text = $$"""{ "HeroesTactics": [ {{bad}}, {{Good}} ] }""";
        PlayerPrefsWrapper.SaveTactics(text);
        LogIn();

        Assert.Equal(7, Assert.Single(tactics.Tactics).Id);
        Assert.Equal(textIsKept ? text : "", OxmirePlayerPrefs.GetString(StoredTactics.UnreadableKey));
    }

    [Fact]
    public void The_rules_of_an_edited_tactic_are_saved_with_consecutive_priorities()
    {
        LogIn();
        tactics.SetCurrentTactic("gunner", 0);
        tactics.AddNode();
        tactics.AddNode();
        tactics.OpenPrioritySelect(3);
        tactics.AddRole(CharacterRoleEnum.Healer);
        tactics.AddRole(CharacterRoleEnum.SingleDamage);
        tactics.ChangeNodePriority(3, 2);
        tactics.RemoveNode(1);
        tactics.Save();
        LogIn();

        ITacticModel used = tactics.GetTactic(hero);
        Assert.Equal(1, used.Id);
        Assert.Equal([2, 1], used.TacticNodes.Select(node => node.Priority.Value));
        Assert.Equal([CharacterRoleEnum.Healer, CharacterRoleEnum.SingleDamage], used.TacticNodes[1].GoalPriorities);
    }

    [Theory]
    [InlineData("")]
    [InlineData("""{ "CellPriority": 20, "SkillKey": "shot" }, { "CellPriority": 10, "SkillKey": "volley" }""")]
    public void The_player_can_reorder_the_rules_of_a_tactic_whose_priorities_have_gaps_in_the_tables_or_in_the_saved_tactics(string saved)
    {
        string tactic = $$"""{ "ClassKey": "gunner", "Id": 1, "Cells": [ {{saved}} ] }""";
        if (saved != "") PlayerPrefsWrapper.SaveTactics($$"""{ "HeroesTactics": [ {{tactic}} ] }""");
        LogIn(new("shot", 20), new("volley", 10));
        tactics.SetCurrentTactic("gunner", 0);

        tactics.ChangeNodePriority(1, 2);

        ITacticNodeModel[] rules = [.. tactics.CurrentTactic.Value!.TacticNodes];
        Assert.Equal([("shot", 1), ("volley", 2)], rules.Select(node => (node.Skill.Value, node.Priority.Value)));
    }

    [Fact]
    public void A_tactic_with_a_skill_that_the_hero_lacks_is_replaced_by_the_default()
    {
        LogIn();
        tactics.SetCurrentTactic("gunner", 0);
        tactics.OpenSkillSelect(1);
        tactics.ChangeNodeSkill("volley");

        Assert.Equal(0, tactics.GetTactic(hero).Id);
    }

    [Fact]
    public void A_tactic_without_rules_is_replaced_by_the_default()
    {
        LogIn();
        tactics.SetCurrentTactic("gunner", 0);
        tactics.AddNewTactic();
        tactics.SetCurrentTactic("gunner", tactics.Tactics[^1].Id);
        Assert.NotEmpty(tactics.GetTactic(hero).TacticNodes);

        tactics.AddNode();
        Assert.Equal(tactics.Tactics[^1].Id, tactics.GetTactic(hero).Id);
    }

    private static Skill SkillOf(string key) => new(key, null!, null, 1, "", "", default);

    // The class is listed twice, like a class to which heroes of two other classes can be promoted.
    private void LogIn(params TacticNodeModel[] rules) =>
        tactics.InitializeTactics(
            [new TacticModel("gunner", "", 0, rules.Length > 0 ? rules : [new("shot", 1)])],
            [new HeroClassInfo("gunner", "scout", ["shot", "volley"]), new HeroClassInfo("gunner", "gunner", ["shot", "volley"])]);
}
