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
    public void Only_people_with_something_to_say_are_there_and_without_them_the_window_says_so()
    {
        var window = Substitute.For<IWindowNpcViewModel>();
        window.IsActive.Returns(new ModelItem<bool>(true));
        window.IsInteractive.Returns(new ModelItem<bool>(true));
        string[] names = ["ruckus", "hum", "pell", "nance", "hob", "prudence"];
        var talkers = names.ToDictionary(name => name, name => new ModelItem<bool>(name != "hob"));
        ModelItemList<INpcViewModel> people = new(talkers.Select(entry => Person(entry.Key, entry.Value)).ToArray());
        window.Npcs.Returns(people);

        NpcTutorialViewModel lesson = new(Substitute.For<ITutorialModel>(), Substitute.For<IReadOnlyNestedStateMachine>());
        using var bench = new WindowBench("People", bind =>
        {
            bind.BindInstance(window);
            bind.BindInstance(lesson);
        });
        bench.Stage.Picture("people");
        Assert.Equal(5, bench.Stage.Views<NpcView>().Count(card => card.IsShown()));
        bench.Stage.Tap("npc_pell_name");
        people[2].Received().OnClick();

        foreach (ModelItem<bool> talker in talkers.Values) talker.Set(false);
        bench.Stage.Picture("people-none");
        Assert.Contains(bench.Get<ILocalization>().GetText("npcwindow_no_npc"), bench.Stage.Texts());
        Assert.DoesNotContain(bench.Stage.Views<NpcView>(), card => card.IsShown());
    }

    [Fact]
    public void Gems_that_are_earned_there_fly_into_a_counter_in_sight()
    {
        using TestClient game = NoticeBoard.Visit();
        game.Stage.Tap("avanpost_entry_label_npc");
        game.Stage.RunFor(0.5);
        CurrencyView counter = game.Stage.Views<PhantomCurrencyRecieverView>().Single(each => each.RecievingType == CurrencyEnum.Hard)
            .GetInChildren<CurrencyView>()!;
        var flight = new FlyingCurrenciesInfo(CurrencyEnum.Hard, 10);

        game.Get<ICurrencyRecieverMediatorViewModel>().Recieve(flight);
        game.Stage.RunFor(1);
        game.Stage.Picture("people-gems");

        Assert.Equal(1, counter.GetInParents<CanvasGroup>()!.Alpha);
        Assert.True(counter.RectTransform.WorldRect.Contains(flight.Target.XY()));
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
