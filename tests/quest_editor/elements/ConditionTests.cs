namespace Brassfold.Cinderlot.Model.Quests.Tests.Elements;

public sealed class ConditionTests
{
    private readonly ICondition condition = ConditionFactory.Create(new UID(useRandom: false));

    [Theory]
    [InlineData(EventTypeEnum.Action, ConditionTypeEnum.True, "True")]
    [InlineData(EventTypeEnum.Bool, ConditionTypeEnum.True, "True False")]
    [InlineData(EventTypeEnum.Int, ConditionTypeEnum.Equal, "Equal NonEqual More MoreOrEqual Less LessOrEqual")]
    [InlineData(EventTypeEnum.Float, ConditionTypeEnum.Equal, "Equal NonEqual More MoreOrEqual Less LessOrEqual")]
    public void Each_event_type_allows_only_certain_comparisons_in_a_condition(EventTypeEnum type, ConditionTypeEnum first, string allowed)
    {
        condition.SetEvent(Event("siren_heard", type));
        Assert.Equal(first, condition.ConditionType.Value);

        foreach (ConditionTypeEnum comparison in Enum.GetValues<ConditionTypeEnum>())
        {
            if (allowed.Split(' ').Contains($"{comparison}")) condition.SetConditionType(comparison);
            else
                Assert.Equal(
                    $"Condition {comparison} cannot be applied to {type} event",
                    Assert.Throws<InvalidOperationException>(() => condition.SetConditionType(comparison)).Message);
        }
    }

    [Fact]
    public void A_condition_rejects_parameters_that_its_event_does_not_have()
    {
        condition.SetEvent(Event("siren_heard", EventTypeEnum.Action));

        Assert.Equal("Entity id is not expected", Assert.Throws<InvalidOperationException>(() => condition.SetEntityID("hill")).Message);
        Assert.Equal("Value is not expected", Assert.Throws<InvalidOperationException>(() => condition.SetValue(1.5f)).Message);
        condition.SetEntityID("");
        condition.SetValue(0);

        Assert.Equal(("", 0), (condition.EntityID.Value, condition.Value.Value));
    }

    [Fact]
    public void Selecting_another_event_for_a_condition_resets_its_parameters()
    {
        IEvent first = Event("siren_heard", EventTypeEnum.Int);
        IEvent second = Event("bell_heard", EventTypeEnum.Bool);
        condition.SetEvent(first);
        condition.SetEntityID("hill");
        condition.SetConditionType(ConditionTypeEnum.More);
        condition.SetValue(3);

        condition.SetEvent(second);
        Assert.Equal(
            (second.LocalID, null, ConditionTypeEnum.True, null),
            (condition.EventID.Value, condition.EntityID.Value, condition.ConditionType.Value, condition.Value.Value));

        first.Name.Set("horn_heard");
        Assert.Equal("bell_heard", condition.EventName.Value);
        second.Name.Set("gong_heard");
        Assert.Equal("gong_heard", condition.EventName.Value);
        condition.Dispose();
        second.Name.Set("bell_heard");
        Assert.Equal("gong_heard", condition.EventName.Value);
    }

    [Fact]
    public void The_condition_of_a_dialogue_option_uses_the_new_key_after_the_key_of_the_option_has_changed()
    {
        var dialogue = new MenuNode(new IdInfo(1, 0));
        dialogue.CreateOption();
        IOption option = dialogue.Options[0];
        ICondition chosen = option.Transition.Conditions[0];

        option.SetShortKey("short");
        Assert.Equal("short", chosen.EntityID.Value);
        option.SetLongKey("long");
        Assert.Equal("long", chosen.EntityID.Value);
        option.SetLongKey("");
        Assert.Equal("short", chosen.EntityID.Value);

        chosen.SetEvent(EventFactory.QuestHasStage);
        option.SetLongKey("long");
        Assert.Null(chosen.EntityID.Value);
    }

    private static IEvent Event(string name, EventTypeEnum type) =>
        EventFactory.Create(new UID(useRandom: true), name, type, idRequired: type != EventTypeEnum.Action);
}
