namespace Brassfold.Cinderlot.Model.Quests.Builder.Tests;

public sealed class NodeTests
{
    [Fact]
    public void Deleting_an_option_of_a_dialogue_node_or_a_weight_of_a_random_node_also_deletes_its_transition()
    {
        var dialogue = Wrap<IMenuNode>(NodeTypeEnum.Menu);
        dialogue.AddOption();
        dialogue.AddOption();
        dialogue.DeleteOption(dialogue.Options[0].LocalID);
        Assert.Equal(dialogue.Options.Select(option => option.Transition), dialogue.Transitions.Select(transition => transition.Target));
        Assert.Equal(EventFactory.DialogueOptionSelected.LocalID, Assert.Single(dialogue.Transitions).Conditions[0].EventID.Value);

        var dice = Wrap<IRandomNode>(NodeTypeEnum.Random);
        dice.AddWeight();
        dice.AddWeight();
        dice.DeleteWeight(dice.Weights[1].LocalID);
        Assert.Equal(dice.Weights.Select(weight => weight.Transition), dice.Transitions.Select(transition => transition.Target));
        Assert.Equal(EventFactory.RandomChecked.LocalID, Assert.Single(dice.Transitions).Conditions[0].EventID.Value);
        Assert.Equal(100, dice.Weights[0].Value.Value);

        Assert.Throws<InvalidOperationException>(() => dialogue.DeleteOption(99));
        Assert.Throws<InvalidOperationException>(() => dice.DeleteTransition(99));
    }

    [Theory]
    [InlineData(true, true, 9)]
    [InlineData(true, false, 5)]
    [InlineData(false, true, 10)]
    [InlineData(false, false, 6)]
    public void The_unlocked_and_visible_switches_of_a_location_are_saved_as_flags(bool unlocked, bool visible, int flag)
    {
        var node = Wrap<IUnlockLocationNode>(NodeTypeEnum.UnlockLocation);
        node.SetVisible(visible);
        node.SetUnlocked(unlocked);
        int written = ((Quests.IUnlockLocationNode)node.Target).GetCount();
        Assert.Equal(flag, written);

        var loaded = Wrap<IUnlockLocationNode>(NodeTypeEnum.UnlockLocation);
        ((Quests.IUnlockLocationNode)loaded.Target).SetCount(written);
        Assert.Equal((unlocked, visible), (loaded.IsUnlocked.Value, loaded.IsVisible.Value));
    }

    [Fact]
    public void Deleting_a_spawn_position_does_not_renumber_the_others()
    {
        var spawn = Wrap<IAddSpawnNode>(NodeTypeEnum.AddSpawn);
        for (int count = 0; count < 3; count++) spawn.AddPosition();
        spawn.DeletePosition(2);
        spawn.AddPosition();
        Assert.Equal([1, 3, 4], spawn.Positions.Select(position => position.Index));

        var trip = Wrap<IGotoLocationNode>(NodeTypeEnum.GotoLocation);
        ((Quests.IGotoLocationNode)trip.Target).LoadPosition(1, 5, 6);
        ((Quests.IGotoLocationNode)trip.Target).LoadPosition(2, 7, 8);
        Assert.Equal((2, 7, 8), (trip.SpawnPosition.Index, trip.SpawnPosition.X.Value, trip.SpawnPosition.Y.Value));
    }

    [Fact]
    public void A_node_can_be_found_by_its_id_or_stage_or_name_or_type()
    {
        var dialogue = Wrap<IMenuNode>(NodeTypeEnum.Menu);
        dialogue.SetStage(30);
        dialogue.SetName("Talk To Trader");

        Assert.Equal("1 30 talk to trader menu", new NodeInfo(dialogue).FilterKey);
    }

    private static T Wrap<T>(NodeTypeEnum kind) where T : INode =>
        (T)NodeFactory.Create(Quests.NodeFactory.Create(kind, new UID(useRandom: false)));
}
