/*
 * Checks that the developer panel finds its earlier choice again among newly received quests.
 * FakeModel stands for the source of the quests, and each Receive closes and reopens the panel.
 */
using Brassfold.Cinderlot.Model.Developer;
using Brassfold.Cinderlot.ViewModel.Developer;

namespace Cinderlot.Client.ViewModel.Tests.Developer;

public sealed class QuestToolTests
{
    [Theory]
    [InlineData(7, 2, "Quest id: 7", "Stage: 20 (Menu with id: 2)")]
    [InlineData(7, 3, "Quest id: 7", null)]
    [InlineData(8, 2, null, null)]
    public void The_developer_panel_keeps_the_selected_quest_and_stage_if_they_still_exist_when_it_is_opened_again(
        int newQuest, int newNode, string? keptQuest, string? keptStage)
    {
        var model = new FakeModel();
        var tool = new QuestToolViewModel(model);
        model.Receive(new TQuest(7, [new TNode(1, 10, "Root"), new TNode(2, 20, "Menu")]));
        tool.Quest.Choose(0);
        tool.Stage.Choose(1);

        // The kept quest moves from index 0 to 1, and its stage from 1 to 0, so both must be found
        // by id and not by position. Node 3 has the same stage and name as node 2, yet it is not
        // accepted as the old choice.
        model.Receive(new TQuest(5, []), new TQuest(newQuest, [new TNode(newNode, 20, "Menu")]));

        Assert.Equal((keptQuest, keptStage, keptStage is not null), (tool.Quest.Chosen.Value, tool.Stage.Chosen.Value, tool.CanSend.Value));
        tool.Quest.Clear();
        Assert.Equal(["Quest id: 5", $"Quest id: {newQuest}"], tool.Quest.Options.Value);
    }

    private sealed class FakeModel : IQuestToolModel
    {
        private readonly ModelItem<bool> isReady = new(false);

        public IReadOnlyList<TQuest> Quests { get; private set; } = [];
        public IReadOnlyModelItem<bool> IsActive => isReady;
        public IReadOnlyModelItem<bool> IsInteractive => isReady;

        /// <summary>Opens the panel with these quests.</summary>
        public void Receive(params TQuest[] quests)
        {
            // The list is replaced while the panel is inactive, so whatever reacts to its
            // activation already finds the new quests.
            isReady.Set(false);
            Quests = quests;
            isReady.Set(true);
        }

        public void Open() { }

        public void Close() { }

        public void Send(int quest, int node) { }
    }
}
