using Brassfold.Cinderlot.Model.Tutorial;
using Brassfold.Cinderlot.View.Avanpost.Npc;
using Brassfold.Cinderlot.View.Currencies;
using Brassfold.Cinderlot.ViewModel.Avanpost;
using Brassfold.Cinderlot.ViewModel.Currencies;
using Brassfold.Cinderlot.ViewModel.NewNotification;
using Brassfold.Cinderlot.ViewModel.Tutorial;
using NSubstitute;

namespace Cinderlot.Client.View.Tests.Outpost;

public sealed class PeopleTests
{
    [Fact]
    public void The_list_of_people_at_the_outpost_contains_only_people_who_have_a_dialogue()
    {
        var window = Substitute.For<IWindowNpcViewModel>();
        window.IsActive.Returns(new ModelItem<bool>(true));
        window.IsInteractive.Returns(new ModelItem<bool>(true));
        string[] names = ["ruckus", "hum", "pell", "nance", "hob", "prudence"];
        var dialogues = names.ToDictionary(name => name, name => new ModelItem<bool>(name != "hob"));
        ModelItemList<INpcViewModel> people = new(dialogues.Select(entry => Person(entry.Key, entry.Value)).ToArray());
        window.Npcs.Returns(people);

        NpcTutorialViewModel tutorial = new(Substitute.For<ITutorialModel>(), Substitute.For<IReadOnlyNestedStateMachine>());
        using var test = new TestWindow("People", bind =>
        {
            bind.BindInstance(window);
            bind.BindInstance(tutorial);
        });
        test.Stage.Picture("people");
        Assert.Equal(5, test.Stage.Views<NpcView>().Count(card => card.IsShown()));
        test.Stage.Tap("npc_pell_name");
        people[2].Received().OnClick();

        foreach (ModelItem<bool> hasDialogue in dialogues.Values) hasDialogue.Set(false);
        test.Stage.Picture("people-none");
        Assert.Contains(test.Get<ILocalization>().GetText("npcwindow_no_npc"), test.Stage.Texts());
        Assert.DoesNotContain(test.Stage.Views<NpcView>(), card => card.IsShown());
    }

    [Theory]
    [InlineData("avanpost_entry_label_npc")]
    [InlineData("avanpost_entry_label_jobsboard")]
    public void The_gem_counter_that_appears_when_a_player_receives_gems_does_not_cover_any_text(string buttonKey)
    {
        using TestClient game = NoticeBoard.Visit("Russian");
        Stage stage = game.Stage;
        stage.Tap(buttonKey);
        stage.RunFor(0.5);
        RectTransform counter = stage.Views<PhantomCurrencyRecieverView>()
            .Single(each => each.RecievingType == CurrencyEnum.Hard).RectTransform;
        Rect[] words = [.. stage.FindDetails().Where(detail => detail.Graphic is TextLabel).Select(detail => detail.Box)];
        var flight = new FlyingCurrenciesInfo(CurrencyEnum.Hard, 10);

        game.Get<ICurrencyRecieverMediatorViewModel>().Recieve(flight);
        stage.RunFor(1);
        stage.Picture(buttonKey);

        Assert.Equal(1, counter.GetInChildren<CanvasGroup>()!.Alpha);
        Assert.True(counter.WorldRect.Contains(flight.Target.XY()));
        Assert.DoesNotContain(words, Rect.FromCorners(counter.ScreenPoint(0, 0), counter.ScreenPoint(1, 1)).Overlaps);
    }

    private static INpcViewModel Person(string key, ModelItem<bool> show)
    {
        var person = Substitute.For<INpcViewModel>();
        person.Name.Returns($"npc_{key}_name");
        person.IconKey.Returns($"person_{key}");
        person.Show.Returns(show);
        person.Notification.Returns(Substitute.For<INewNotificationViewModel>());
        person.Notification.Value.Returns(new ModelItem<bool>(key is "ruckus" or "pell"));
        return person;
    }
}
