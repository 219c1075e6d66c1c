using Brassfold.Cinderlot.Model.Battle;
using Brassfold.Cinderlot.View.Battle.StepQueue;
using Brassfold.Cinderlot.ViewModel.Battle;
using NSubstitute;

namespace Cinderlot.Client.View.Tests.Battle;

public sealed class TurnOrderTests
{
    [Theory]
    [InlineData(95, 3)] // the new position is directly after the hero's own portrait
    [InlineData(85, 4)]
    public void The_turn_order_previews_the_position_of_the_hero_after_the_selected_skill(int place, int portraits)
    {
        ModelItem<bool> hasPointer = new(false);
        IStepQueueViewModel queue = Queue([Turn(100), Turn(90), Turn(80)]);
        queue.PointerVisibility.Returns(hasPointer);
        queue.PointerPositionInQueue.Returns(new ModelItem<decimal>(place));
        using TestWindow test = Open(queue, Substitute.For<IBattleViewModel>());

        hasPointer.Set(true);
        test.Stage.RunFor(0.1);
        Assert.Equal(portraits, test.Stage.Views<PortraitQueueItemView>().Count(portrait => portrait.IsShown()));
    }

    [Theory]
    [InlineData(true, 1.3)]
    [InlineData(false, 2.7)]
    public void After_the_last_enemy_has_died_the_battle_ends_without_the_animation_of_the_next_turns(bool isDecided, double seconds)
    {
        IQueueCreatureModel hero = Turn(100, isHero: true), fallen = Turn(90), other = Turn(80);
        IStepQueueViewModel queue = Queue([hero, fallen, other]);
        queue.DeadCreatures.Returns(isDecided ? [fallen, other] : [fallen]);
        var battle = Substitute.For<IBattleViewModel>();
        using TestWindow test = Open(queue, battle);
        battle.ClearReceivedCalls();

        ((ModelItem<IReadOnlyList<IQueueCreatureModel>?>)queue.UpdateView).Set(isDecided ? [hero] : [hero, other]);
        test.Stage.RunFor(seconds - 0.3);
        battle.DidNotReceive().QueueUpdateIsOver();
        test.Stage.RunFor(0.3);
        battle.Received(1).QueueUpdateIsOver();
    }

    [Fact]
    public void The_first_turn_of_a_battle_starts_only_after_the_loading_screen_has_disappeared()
    {
        var isHidden = new ModelItem<bool>(true);
        var loading = Substitute.For<ILoadingViewModel>();
        loading.HidesPlace.Returns(isHidden);
        var battle = Substitute.For<IBattleViewModel>();
        using TestWindow test = Open(Queue([Turn(100), Turn(90)]), battle, loading);
        battle.DidNotReceive().QueueUpdateIsOver();

        isHidden.Set(false);
        test.Stage.RunFor(3);
        battle.Received(1).QueueUpdateIsOver();
    }

    private static IStepQueueViewModel Queue(IReadOnlyList<IQueueCreatureModel> turns)
    {
        var queue = Substitute.For<IStepQueueViewModel>();
        var isOpen = new ModelItem<bool>(true);
        queue.IsActive.Returns(isOpen);
        queue.IsInteractive.Returns(isOpen);
        queue.DeadCreatures.Returns([]);
        queue.FirstUpdateView.Returns(new ModelItem<IReadOnlyList<IQueueCreatureModel>?>(turns));
        queue.UpdateView.Returns(new ModelItem<IReadOnlyList<IQueueCreatureModel>?>(null));
        queue.CurrentActiveCreature.Returns(new ModelItem<IQueueCreatureModel?>(turns[0]));
        return queue;
    }

    private static TestWindow Open(IStepQueueViewModel queue, IBattleViewModel battle, ILoadingViewModel? loading = null)
    {
        var test = new TestWindow("TurnOrder", bind =>
        {
            bind.BindInstance(queue);
            bind.BindInstance(battle);
            bind.BindInstance(Substitute.For<ICombatSpeedModel>());
            bind.BindInstance(loading ?? Substitute.For<ILoadingViewModel>());
        });
        test.Stage.RunFor(3); // waits until the portraits have stopped moving
        return test;
    }

    private static IQueueCreatureModel Turn(int points, bool isHero = false)
    {
        var turn = Substitute.For<IQueueCreatureModel>();
        turn.ActivePoints.Returns(points);
        if (isHero) turn.CurrentCreature.Returns(Substitute.For<IFightHeroCreatureModel>());
        return turn;
    }
}
