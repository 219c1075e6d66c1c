using Brassfold.Cinderlot.Model.Quests.Builder;
using NSubstitute;

namespace Brassfold.Cinderlot.Model.Quests.Tests.Editing;

public sealed class HolderTests : IDisposable
{
    private readonly ProjectFolder folder = new();
    private readonly TestEditor editor;

    public HolderTests() => editor = folder.StartEditor();

    public void Dispose()
    {
        editor.Dispose();
        folder.Dispose();
    }

    [Theory]
    [InlineData("", "Event name cannot be empty")]
    [InlineData("BATTLE", "Event name must contains only lowercase letters, numerics, low line symbol, and starts from letter")]
    [InlineData("battle_win", "Event name \"battle_win\" allready exists")]
    public void An_invalid_event_name_is_rejected_with_a_reason(string name, string refusal)
    {
        int before = editor.Holder.Events.Count;

        editor.Holder.CreateEvent(name, EventTypeEnum.Action, idRequired: false);

        Assert.Equal(refusal, editor.CloseError());
        Assert.Equal(before, editor.Holder.Events.Count);
    }

    [Theory]
    [InlineData("downtown_entered", 10)]
    [InlineData("battle_won", null)] // the game has no event with this name
    [InlineData("interactive_reached", null)] // a built-in event already uses the id
    public void A_new_event_gets_the_id_that_the_game_uses_for_its_name(string name, int? id)
    {
        editor.Holder.CreateEvent(name, EventTypeEnum.Action, idRequired: false);

        int next = EventID.GetInfos().Max(known => known.LocalID) + 1;
        Assert.Equal(id ?? next, editor.Holder.Events[^1].LocalID);
    }

    [Theory]
    [InlineData("NPCKeys.csv", 1)]
    [InlineData("nowhere.csv", 0)]
    public void Speakers_without_a_portrait_are_reported_if_the_portrait_table_can_be_read(string table, int faults)
    {
        File.WriteAllLines(Path.Combine(folder.Root, "NPCKeys.csv"), ["Key,IconKey", "npc_dial,person_dial"]);
        var infos = new ValidationInfosModel();
        var holder = new Builder.Holder(
            Substitute.For<INestedStateMachine>(), Substitute.For<Quests.IData>(), infos, Path.Combine(folder.Root, table));
        var quest = new QuestSketch("root > talk1 > talk2 > exit", holder);
        quest.Find<IMenuNode>("talk1").SetEntityID("npc_dial");
        quest.Find<IMenuNode>("talk2").SetEntityID("npc_x");
        quest.Find<IMenuNode>("talk1").HasNpcIcon.Set(true);
        quest.Find<IMenuNode>("talk2").HasNpcIcon.Set(true);

        holder.Validate();

        Assert.Equal(faults, infos.GetQuestErrors(1).Count(error => error.Message.Contains("not existed in npcKeys")));
        Assert.NotEmpty(infos.GetQuestErrors(1));
    }
}
