using Brassfold.Cinderlot.Model.Battle;
using Brassfold.Cinderlot.View.Battle.StepQueue;
using Brassfold.Cinderlot.ViewModel.Battle;
using NSubstitute;

namespace Cinderlot.Client.View.Tests.Battle;

public sealed class TurnOrderTests
{
    [Theory]
    [InlineData(95, 3)] // right behind the hero who pays it
    [InlineData(85, 4)]
    public void The_place_that_a_skill_costs_gets_a_portrait_only_away_from_the_heros_own(int place, int portraits)
    {
        IQueueCreatureModel[] turns = [Turn(100), Turn(90), Turn(80)];
        var queue = Substitute.For<IStepQueueViewModel>();
        ModelItem<bool> isOpen = new(true), hasPointer = new(false);
        queue.IsActive.Returns(isOpen);
        queue.IsInteractive.Returns(isOpen);
        queue.DeadCreatures.Returns([]);
        queue.FirstUpdateView.Returns(new ModelItem<IReadOnlyList<IQueueCreatureModel>?>(turns));
        queue.UpdateView.Returns(new ModelItem<IReadOnlyList<IQueueCreatureModel>?>(null));
        queue.CurrentActiveCreature.Returns(new ModelItem<IQueueCreatureModel?>(turns[0]));
        queue.PointerVisibility.Returns(hasPointer);
        queue.PointerPositionInQueue.Returns(new ModelItem<decimal>(place));
        using var bench = new WindowBench("TurnOrder", bind =>
        {
            bind.BindInstance(queue);
            bind.BindInstance(Substitute.For<IBattleViewModel>());
            bind.BindInstance(Substitute.For<ICombatSpeedModel>());
        });

        bench.Stage.RunFor(3); // the strip comes to rest
        hasPointer.Set(true);
        bench.Stage.RunFor(0.1);
        Assert.Equal(portraits, bench.Stage.Views<PortraitQueueItemView>().Count(portrait => portrait.IsShown()));
    }

    private static IQueueCreatureModel Turn(int points)
    {
        var turn = Substitute.For<IQueueCreatureModel>();
        turn.ActivePoints.Returns(points);
        return turn;
    }
}
