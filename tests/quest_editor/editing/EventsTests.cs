namespace Brassfold.Cinderlot.Model.Quests.Tests.Editing;

public sealed class EventsTests : IDisposable
{
    private readonly ProjectFolder folder = new();
    private readonly TestEditor editor;

    public EventsTests() => editor = folder.StartEditor();

    public void Dispose()
    {
        editor.Dispose();
        folder.Dispose();
    }

    [Theory]
    [InlineData("", "Event name cannot be empty")]
    [InlineData("BATTLE", "Event name must contains only lowercase letters, numerics, low line symbol, and starts from letter")]
    [InlineData("battle_win", "Event name \"battle_win\" allready exists")]
    public void A_bad_name_makes_no_event(string name, string refusal)
    {
        int before = editor.Holder.Events.Count;

        editor.Holder.CreateEvent(name, EventTypeEnum.Action, idRequired: false);

        Assert.Equal(refusal, editor.CloseError());
        Assert.Equal(before, editor.Holder.Events.Count);
    }
}
