using Brassfold.Cinderlot.Model.Client;
using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Promocode;
using Brassfold.Cinderlot.Model.Fsm.Reward;
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Quests;
using Brassfold.Cinderlot.Model.Reward;
using Brassfold.Cinderlot.Model.Shop;
using Brassfold.Cinderlot.Model.Stats;
using Brassfold.Cinderlot.Model.Subscriptions;
using Brassfold.Cinderlot.Model.Tutorial;
using Brassfold.Cinderlot.Model.Workshop;
using NSubstitute;
using NestedState = Brassfold.Common.Model.Fsm.NestedState;

namespace Cinderlot.Client.Model.Tests.Gate;

public sealed class PopupGateTests : IDisposable
{
    private readonly Stage stage = new();
    private readonly IClient client = Substitute.For<IClient>();
    private readonly ITutorialModel tutorial = Substitute.For<ITutorialModel>();
    private readonly NestedStateMachine windows = new();

    public PopupGateTests()
    {
        client.IsSessionExist.Returns(true);
        stage.Start(null, Installer.Of(bind =>
        {
            bind.BindInstance(client);
            bind.BindInstance(tutorial);
            bind.BindInstance<INestedStateMachine>(windows);
            bind.BindInstance(Substitute.For<IRateUsModel>());
            bind.BindInstance(Substitute.For<ISubscriptionsModel>());
            bind.BindInstance(Substitute.For<IServiceConnectOfferModel>());
            bind.BindInstance(Substitute.For<IShopModel>());
            bind.BindInstance(Substitute.For<ICraftResultWindowModel>());
            bind.Bind<AccessibilityStatesModel>().AsAllContracts().AtStart();
            bind.Bind<RewardModel>().AsAllContracts();
            bind.Bind<AddedStatsWindowModel>().AsAllContracts();
            bind.Bind<QuestManager>().AsAllContracts();
            bind.Bind<PromocodeModel>().AsAllContracts();
        }));

        IState[] states =
        [
            new DowntownEntryState(), new RewardState(), new AddedStatsState(), new QuestDialogueState(), new SettingsState(),
            new PromocodeState(Get<IPromocodeModel>()), new ConnectionPendingState(), new ServiceExitState(),
        ];
        foreach (IState state in states) windows.Add(state);
    }

    [Fact]
    public void Pending_popups_open_one_after_another_by_priority()
    {
        tutorial.OnTutorialEnded += Raise.Event<TutorialExitDelegate>(TutorialEnum.tutorial_hire);
        Get<IQuestManagerInternal>().StartDialogue();
        Get<IRewardModel>().AddRewardToQueue(new(RewardSourceEnum.Quests) { Fame = 1 });

        windows.Start<DowntownEntryState>();
        Assert.IsType<DowntownEntryState>(windows.CurrentState);
        Expect<RewardState>();

        Back();
        Expect<RewardState>();
        Get<IRewardModel>().TakeButtonPressed();
        Expect<QuestDialogueState>();

        Back();
        Expect<QuestDialogueState>();
        Get<IQuestManagerInternal>().StopDialogue();
        Expect<PromocodeState>();

        Back();
        Expect<PromocodeState>();
        stage.RunFor(3.1);
        Back();
        Expect<DowntownEntryState>();

        // Called once at the start, and once after each of the three windows.
        client.Session.Received(4).SetQuestDowntownEntry();
    }

    [Fact]
    public void A_popup_waits_until_the_current_window_allows_it()
    {
        windows.Start<DowntownEntryState>();
        windows.Event(DowntownEntryState.OpenSettings);

        Get<IQuestManagerInternal>().StartDialogue();
        Expect<SettingsState>();

        Back();
        Expect<QuestDialogueState>();
    }

    [Fact]
    public void If_two_talismans_were_upgraded_the_second_result_is_shown_after_the_first_was_closed()
    {
        var addedStats = Get<IAddedStatsWindowModel>();
        IItem[] talismans = [Substitute.For<IItem>(), Substitute.For<IItem>()];
        foreach (IItem talisman in talismans) addedStats.AddStatsArgs(new(talisman, [Substitute.For<IReadOnlyStat>()]));
        windows.Start<DowntownEntryState>();

        foreach (IItem talisman in talismans)
        {
            Expect<AddedStatsState>();
            Assert.Same(talisman, addedStats.Item);
            Back();
        }
    }

    [Theory]
    [InlineData(true, typeof(DowntownEntryState))]
    [InlineData(false, typeof(QuestDialogueState))]
    public void A_dialogue_reopens_after_a_reconnect_only_if_it_is_still_running(bool endedMeanwhile, Type expected)
    {
        windows.Start<DowntownEntryState>();
        Get<IQuestManagerInternal>().StartDialogue();

        windows.Event(NestedState.ConnectionPending);
        if (endedMeanwhile) Get<IQuestManagerInternal>().StopDialogue();
        windows.Event(ConnectionPendingState.ReconnectSuccess);
        stage.RunFrames(3);

        Assert.IsType(expected, windows.CurrentState);
    }

    [Theory]
    [InlineData("nothing", typeof(RewardState))]
    [InlineData("take", typeof(DowntownEntryState))]
    [InlineData("data deleted", typeof(DowntownEntryState))]
    public void A_reward_reopens_after_a_reconnect_only_if_it_is_still_pending(string meanwhile, Type expected)
    {
        var rewards = Get<IRewardModel>();
        rewards.AddRewardToQueue(new(RewardSourceEnum.Quests) { Fame = 1 });
        windows.Start<DowntownEntryState>();
        Expect<RewardState>();

        windows.Event(NestedState.ConnectionPending);
        if (meanwhile == "take") rewards.TakeButtonPressed();
        if (meanwhile == "data deleted") rewards.Clear();
        windows.Event(ConnectionPendingState.ReconnectSuccess);

        Assert.IsType(expected, windows.CurrentState);
    }

    public void Dispose() => stage.Dispose();

    private T Get<T>() where T : notnull => stage.Container.Resolve<T>();

    private void Back() => windows.Event(ClosableState.CloseButton, requireTransition: false);

    private void Expect<TState>()
    {
        stage.RunFrames(3);
        Assert.IsType<TState>(windows.CurrentState);
    }
}
