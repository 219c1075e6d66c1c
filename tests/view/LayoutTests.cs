/*
 * Checks the layouts of the game content on a stage of its own and requires at least one, because
 * an empty set would report no problems.
 */
namespace Cinderlot.Client.View.Tests;

[Trait("Category", "Content")]
public sealed class LayoutTests
{
    [Fact]
    public void Every_layout_loads_without_errors_and_has_no_unused_elements()
    {
        ContentLibrary content = GameStage.Content;
        using var stage = new Stage(new() { Content = content });

        IReadOnlyList<string> problems = stage.Resources.CheckLayouts();

        Assert.NotEmpty(content.LayoutPaths);
        Assert.True(problems.Count == 0, string.Join('\n', problems));
    }
}
