using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Fsm.Tavern;
using Brassfold.Cinderlot.Model.Tavern;
using Brassfold.Cinderlot.ViewModel.SkillInfo;
using Brassfold.Cinderlot.ViewModel.Tavern;

namespace Brassfold.Cinderlot.Tests.Play;

public sealed class HeroTests
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_reconnect_does_not_undo_changes_in_the_tactics_window(bool choiceIsLost)
    {
        using var game = TestClient.Play(seed => seed.Veteran());
        IHeroInfoViewModel window = game.OpenHero();
        ITacticsWindowViewModel editor = game.Get<ITacticsWindowViewModel>();
        ulong id = window.CurrentHero.Value!.Id;
        int level = window.CurrentHero.Value.Level.Value;
        if (choiceIsLost) game.Connection.Requests.Hold();
        window.ShowTactics();
        if (!choiceIsLost) game.Settle();
        int nodes = editor.CurrentTactic.Value!.TacticNodes.Count;
        editor.AddNode();
        editor.OpenHealthSelect(1);

        game.CutAndReconnect();
        game.Get<ITacticsWindowHealthSelectViewModel>().Apply(-0.25f);
        game.GoBack();
        editor.ChangeTacticName("careful");
        game.GoBack();
        window.UpgradeHeroSucess();
        game.Settle();

        Assert.EndsWith($"<color=white>{level + 1}</color>", window.LevelLabel.Value);
        game.AssertSameAfterLogin();
        ITacticModel used = game.Get<ITacticsModelInternal>().GetTactic(game.Tavern.FreeHeroes.Single(hero => hero.Id == id));
        Assert.Equal(("careful", nodes + 1), (used.Name.Value, used.TacticNodes.Count));
        Assert.Equal(-0.25f, used.TacticNodes.Single(node => node.Priority.Value == 1).ConditionHealth.Value);
    }

    [Fact]
    public void The_upgrade_button_is_enabled_only_if_the_player_has_enough_experience_for_the_displayed_hero()
    {
        using var game = TestClient.Play(seed => seed.Veteran().Set(CurrencyEnum.Exp, 0));
        List<string> toasts = game.WatchToasts();
        game.OpenHero(0).Leave();
        IHeroInfoViewModel window = game.OpenHero(1);

        Assert.False(window.UpgradeButtonViewModel.IsInteractive.Value);
        window.UpgradeHeroFailed();
        Assert.Equal(["general_text_no_experience"], toasts);

        game.Get<IPlayerCurrenciesModelInternal>().Add(CurrencyEnum.Exp, 100_000);
        Assert.True(window.UpgradeButtonViewModel.IsInteractive.Value);
    }

    [Fact]
    public void If_a_promotion_needs_a_bigger_tavern_and_more_experience_the_message_mentions_the_tavern()
    {
        using TestClient game = PlayWithAHeroDueForPromotion(tavernLevel: 3);
        List<string> toasts = game.WatchToasts();
        game.Get<IPlayerCurrenciesModelInternal>().Set(CurrencyEnum.Exp, 0);
        IHeroInfoViewModel window = game.OpenHero();

        Assert.False(window.UpgradeButtonViewModel.IsInteractive.Value);
        window.UpgradeHeroFailed();

        Assert.Equal(["bar_charinfo_text_lowbar"], toasts);
    }

    [Fact]
    public void A_promotion_changes_the_class_of_a_hero_but_not_the_tactic_of_the_old_class()
    {
        using TestClient game = PlayWithAHeroDueForPromotion();
        List<string> toasts = game.WatchToasts();
        IHeroInfoViewModel window = game.OpenHero();
        IHero hero = window.CurrentHero.Value!;
        string oldClass = hero.Class.Value;
        window.ShowTactics();
        game.GoBack();
        string[] oldSkills = [.. game.Get<ITacticsModel>().Tactics.Single().TacticNodes.Select(node => node.Skill.Value)];

        window.UpgradeHeroSucess();
        game.RunUntil<PromoteHeroDialogState>();
        IHeroPromoteDataItemViewModel card = game.Get<IPromoteHeroViewModel>().PromoteHeroDataViewModels[0];
        card.PromoteHero();
        card.PromoteHero(); // a second click before the response must have no effect
        game.Settle();

        Assert.IsType<HeroInfoDialogState>(game.Window);
        Assert.Empty(toasts);
        Assert.NotEqual(oldClass, hero.Class.Value);
        Assert.Equal(2, window.MasterLevel.Value);
        Assert.Equal(oldSkills, game.Get<ITacticsModel>().Tactics.Single().TacticNodes.Select(node => node.Skill.Value));
        Assert.Equal(hero.Class.Value, game.Get<ITacticsModelInternal>().GetTactic(hero).Class);
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void The_stats_window_shows_the_new_values_if_a_training_ends_while_it_is_open()
    {
        using var game = TestClient.Play(seed => seed.Veteran());
        IHeroInfoViewModel window = game.OpenHero();
        IReadOnlyModelItem<IHeroViewModel?> hero = game.Get<IHeroStatsWindowViewModel>().CurrentHero;
        decimal[] shown = [];
        hero.Bind(changed => shown = [.. changed!.CommonStats.Select(stat => stat.Value.Value)]);

        window.UpgradeHeroSucess();
        window.OpenHeroStatsInfo();
        decimal[] before = shown;
        game.Settle();

        Assert.NotEqual(before, shown);
        Assert.Equal(hero.Value!.CommonStats.Select(stat => stat.Value.Value), shown);
    }

    [Fact]
    public void If_the_player_switches_to_another_hero_a_late_response_with_promotion_choices_opens_no_window()
    {
        using TestClient game = PlayWithAHeroDueForPromotion();
        IHeroInfoViewModel window = game.OpenHero();

        window.UpgradeHeroSucess();
        window.Leave();
        game.OpenHero(1);
        game.Settle();

        Assert.IsType<HeroInfoDialogState>(game.Window);
        Assert.True(window.UpgradeButtonViewModel.IsInteractive.Value);
    }

    [Fact]
    public void The_description_of_every_skill_of_a_hero_or_recruit_has_all_of_its_texts()
    {
        using TestClient game = PlayWithAHeroDueForPromotion();
        ISkillInfoViewModel explanation = game.Get<ISkillInfoViewModel>();
        ITavernRecrutingViewModel offers = game.OpenRecruits();
        foreach (IRecruitViewModel recruit in offers.Recruits)
        {
            ReadAll(recruit.Skills, index =>
            {
                offers.SetSurrentSkillInfo(recruit.Skills[index], recruit);
                offers.ShowSkillInfoWindow();
            });
        }

        offers.Leave();
        IHeroInfoViewModel window = game.OpenHero();
        ReadAll(window.CurrentHero.Value!.Skills.Value, window.ShowSkillInfo);
        window.UpgradeHeroSucess();
        game.RunUntil<PromoteHeroDialogState>();
        foreach (IHeroPromoteDataItemViewModel card in game.Get<IPromoteHeroViewModel>().PromoteHeroDataViewModels)
            ReadAll(card.Skills, card.ShowSkillInfo);

        void ReadAll(IReadOnlyList<Skill> skills, Action<int> open)
        {
            foreach ((int index, Skill skill) in skills.Index())
            {
                IReadOnlyState? beneath = game.Window;
                open(index);
                Assert.True(explanation.IsActive.Value);
                Assert.Equal((skill.Key, skill.IsSecondEffect), (explanation.Key, explanation.SecondEffectInfo.Value!.IsVisibility));
                Assert.NotEqual(explanation.MainEffectInfo.Value!.InfoRows.Count > 1, explanation.MainEffectInfo.Value.Description != "");
                Assert.All(TextsOf(explanation.MainEffectInfo.Value), AssertKnown);
                Assert.All(TextsOf(explanation.SecondEffectInfo.Value), AssertKnown);
                AssertKnown(game.Get<ILocalization>().GetText(explanation.SkillNameKey.Value));
                AssertKnown(game.Get<ILocalization>().GetText(explanation.SkillLiteraryDescriptionKey.Value));
                explanation.Leave();
                Assert.Same(beneath, game.Window);
            }
        }

        static IEnumerable<string> TextsOf(ISkillEffectInfoViewModel block) =>
            [block.EffectTitle, block.Description, .. block.InfoRows.Select(row => $"{row.Label} {row.Value} {row.Formula}")];

        // If a text is missing, its key is shown between two # characters.
        static void AssertKnown(string text) => Assert.DoesNotMatch(@"#\w+#", text);
    }

    private static TestClient PlayWithAHeroDueForPromotion(int tavernLevel = 5) => TestClient.Play(seed =>
    {
        seed.Veteran().Player.Tavern.Level = tavernLevel;
        var hero = seed.Player.Heroes[0];
        while (!hero.MasterLevelUpgradeRequired) hero.LevelUp();
        foreach (string classKey in hero.OfferedClasses)
        {
            if (seed.Stuff.Get<Lib.Storage.Maps.StuffHeroClass>().Row(classKey).ClassItem is var item and not "None") seed.Give(item);
        }
    });
}
