using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Price;
using Brassfold.Cinderlot.Model.Quests;
using Brassfold.Cinderlot.Model.Quests.Client;
using Brassfold.Cinderlot.View.Quests.QuestDialogue;

namespace Cinderlot.Client.View.Tests.Quests;

public sealed class DialogueTests : IDisposable
{
    private readonly TestClient game = TestClient.Watch(world: TestWorld.Town);

    private Stage Stage => game.Stage;

    private OptionView[] Options => [.. Stage.Views<OptionView>().Where(option => option.IsShown())];

    [Theory]
    [InlineData("English", false)]
    [InlineData("Russian", true)]
    public void The_first_dialogue_can_be_completed_even_if_the_connection_is_lost_after_each_click(string language, bool interrupts)
    {
        game.Get<ISettingsModel>().SetLanguage(language);
        Assert.IsType<QuestDialogueState>(game.Window);

        for (int step = 0; game.Window is QuestDialogueState; step++)
        {
            Assert.InRange(step, 0, 30);
            Stage.Picture($"dialogue-{language}-{step}");
            AssertNoGapBelowTheScene();
            Stage.Press(Key.Escape);
            Answer(Options[0], interrupts);
        }

        Assert.IsType<DowntownEntryState>(game.Window);
        Assert.Empty(Options);
    }

    [Fact]
    public void When_a_note_is_added_to_a_dialogue_the_scene_moves_up_gradually()
    {
        Stage.RunFor(1);
        RectTransform scene = Stage.Views<SpeakerView>().Single().RectTransform;
        List<float> heights = [scene.Rect.Height];

        game.Get<IQuestManagerInternal>().AddDialogueNote(new BuildingsOpenedQuestMenuNote([BuildingType.Hospital]));
        for (int frame = 0; frame < 60; frame++)
        {
            Stage.RunFor(1 / 60.0);
            heights.Add(scene.Rect.Height);
        }

        float distance = heights[0] - heights[^1];
        Assert.True(distance > 50, $"The scene has moved up by only {distance}");
        Assert.All(heights.Zip(heights.Skip(1)), step => Assert.InRange(step.First - step.Second, -1, distance / 3));
    }

    [Fact]
    public void In_a_dialogue_with_a_random_result_the_result_appears_only_after_the_progress_bar()
    {
        var quests = game.Get<IQuestManagerInternal>();
        Stage.RunFor(0.2);

        quests.ThrowRandom();
        quests.AddDialogueNote(
            new ConsumedItemsQuestMenuNote { Currencies = new Dictionary<CurrencyEnum, int> { [CurrencyEnum.Soft] = 250 } });
        quests.AddDialogueNote(new BuildingsOpenedQuestMenuNote([BuildingType.Hospital]));
        quests.AddDialogueNote(new AddedWorkplacesQuestMenuNote([new(ResourceEnum.Scrap, 2)]));
        quests.SetDialogueOptions([new Option(1, "close", "", [new Condition(13, ["Strength", "60"], Available: false, null)])]);
        Stage.RunFor(0.5);
        Stage.Picture("dialogue-random");
        Assert.Empty(Options);
        Assert.DoesNotContain("+2", Stage.Texts());

        Stage.RunFor(0.4);
        Stage.Picture("dialogue-outcomes");
        Assert.Contains("+2", Stage.Texts());

        Stage.Click(Assert.Single(Options));
        Stage.RunFor(0.1);
        Assert.Contains(game.Get<ILocalization>().GetText("uiquest_option_not_available"), Stage.Texts());
    }

    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 2)]
    public void Dialogue_options_ignore_clicks_immediately_after_they_appear(bool isNewDialogue, int options)
    {
        var quests = game.Get<IQuestManagerInternal>();
        var tooHard = new Condition(13, ["Strength", "60"], Available: false, null);
        string refusal = game.Get<ILocalization>().GetText("uiquest_option_not_available");
        Stage.RunFor(1);
        if (isNewDialogue)
        {
            quests.ClearDialogueNotes();
            quests.AddDialogueNote(new BuildingsOpenedQuestMenuNote([BuildingType.Hospital]));
        }

        quests.SetDialogueOptions([.. Enumerable.Range(1, options).Select(id => new Option(id, "ok", "", [tooHard]))]);
        Stage.RunFor(0.3);

        PressLowest();
        Assert.DoesNotContain(refusal, Stage.Texts());
        Stage.RunFor(0.2);
        PressLowest();
        Assert.Contains(refusal, Stage.Texts());

        void PressLowest()
        {
            Stage.Click(Options[^1]);
            Stage.RunFor(0.1);
        }
    }

    [Fact]
    public void A_dialogue_shows_items_and_wounds_as_icons()
    {
        var quests = game.Get<IQuestManagerInternal>();
        var money = new Dictionary<CurrencyEnum, int> { [CurrencyEnum.Soft] = 250, [CurrencyEnum.Exp] = 40 };
        IHero[] squad = [.. game.Get<IHeroesContainer>().HeroesWithActivity.Take(4).Select(each => each.Hero)];
        var price = new Price(new CurrencyPriceUnit(CurrencyEnum.Soft, 20));

        quests.AddDialogueNote(new AddedItemsQuestMenuNote { Currencies = money });
        quests.AddDialogueNote(new ChangeHpQuestMenuNote(-10, squad));
        quests.SetDialogueOptions(
        [
            new Option(1, "close", "", [new Condition(12, ["Soft", "20"], Available: true, price)]),
            new Option(2, "ok", "", [new Condition(14, ["", "900"], Available: true, null)]),
        ]);
        Stage.Picture("dialogue-cells");
        game.Get<ISettingsModel>().SetLanguage("Russian");
        Stage.Picture("dialogue-cells-ru");

        Assert.Equal(2 + 4 + 1, Stage.Views<QuestDialogueWindowView>().Single().GetAllInChildren<CellContentView>().Count);
        TextLabel toPay = Options[0].GetAllInChildren<TextLabel>().Single(label => label.Text.Contains("/20"));
        Assert.InRange(toPay.PixelSize(), 22, 40);
        Assert.Contains(game.Get<ILocalization>().GetText("uiquest_squaddamaged_label"), Stage.Texts());
    }

    public void Dispose() => game.Dispose();

    private void AssertNoGapBelowTheScene()
    {
        float bottomOfScene = Assert.Single(Stage.Views<SpeakerView>()).RectTransform.WorldRect.Min.Y;
        float topOfNotes = Stage.Views<NoteView>().Max(line => line.RectTransform.WorldRect.Max.Y);
        Assert.True(bottomOfScene < topOfNotes, "There is a gap below the scene");
    }

    private void Answer(OptionView option, bool interrupts)
    {
        long answered = game.Connection.Responses.Bytes;
        if (interrupts) game.Connection.Responses.Hold();
        Stage.Click(option);
        game.RunUntil(() => game.Connection.Responses.Bytes > answered);

        if (interrupts) game.CutAndReconnect();
        game.Settle();
        Stage.RunFor(1.2);
    }
}
