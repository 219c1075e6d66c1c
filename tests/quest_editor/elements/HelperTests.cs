namespace Brassfold.Cinderlot.Model.Quests.Tests.Elements;

public sealed class HelperTests
{
    [Theory]
    [InlineData("battle_win", true, true)]
    [InlineData("4021", true, false)] // the id of a quest or node
    [InlineData("Siren Heard", true, false)]
    [InlineData("SIREN", false, true)]
    [InlineData("-", false, false)]
    [InlineData("a", true, false)]
    [InlineData("_title", true, false)]
    [InlineData("title_2\n", true, false)]
    public void Only_valid_event_names_and_localization_keys_are_accepted(string text, bool isEventName, bool isKey) =>
        Assert.Equal((isEventName, isKey), (Helper.IsEventNameValid(text), Helper.IsLocalizationKeyValid(text)));

    [Fact]
    public void A_custom_quest_event_never_gets_the_id_of_a_built_in_event()
    {
        var holder = new Holder();
        ushort next = (ushort)(EventID.GetInfos().Max(known => known.LocalID) + 1);
        Assert.Equal(EventFactory.BuildinEvents, holder.Events);

        holder.LoadEvent(0, 828, "downtown_entered", EventTypeEnum.Action, idRequired: false);
        holder.LoadEvent(next, 0, "siren_heard", EventTypeEnum.Action, idRequired: false);
        holder.LoadEvent(0, 5000, "bell_heard", EventTypeEnum.Action, idRequired: false);

        Assert.Equal([EventID.DowntownEntered.LocalID, next, next + 1], holder.Events.Skip(7).Select(each => (int)each.LocalID));
    }
}
