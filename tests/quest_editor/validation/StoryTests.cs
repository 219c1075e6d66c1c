using Brassfold.Cinderlot.Model.Quests.Builder;

namespace Brassfold.Cinderlot.Model.Quests.Tests.Validation;

[Trait("Category", "Content")]
public class StoryTests
{
    [Fact]
    public void The_quest_project_of_the_game_has_no_errors_and_only_one_known_warning()
    {
        using var folder = new ProjectFolder { Project = ProjectFolder.Story };
        using TestEditor editor = folder.StartEditor();

        var infos = editor.Get<IValidationInfosModel>();
        Assert.All(editor.Selector.All, quest => Assert.Empty(infos.GetQuestErrors(quest.Target.LocalID)));
        IValidationInfo warning = Assert.Single(editor.Selector.All.SelectMany(quest => infos.GetQuestWarnings(quest.Target.LocalID)));
        Assert.StartsWith("GraphValidationWarning: No despawn node added for node with id: 1\r\nQuest: { Id: 655,", warning.Message);
    }
}
