namespace Brassfold.Cinderlot.Model.Quests.Tests.Editing;

public sealed class EditorTests : IDisposable
{
    private readonly ProjectFolder folder = new();
    private readonly TestEditor editor;
    private readonly Sketch quest;

    public EditorTests()
    {
        editor = folder.StartEditor();
        quest = new Sketch("root > talk > battle1 > battle2 > exit", editor.Holder);
    }

    public void Dispose()
    {
        editor.Dispose();
        folder.Dispose();
    }

    [Theory]
    [InlineData("title", "title")]
    [InlineData("", "")]
    [InlineData("1st_title", "old")]
    public void A_key_is_kept_until_it_is_replaced_by_a_good_one(string typed, string expected)
    {
        quest.Quest.TitleKey.Set("old");

        editor.Editor.SetTitleKey(typed);

        Assert.Equal(expected, editor.Editor.TitleKey.Value);
    }

    [Fact]
    public void The_search_steps_through_all_nodes_that_have_the_words()
    {
        List<ushort> shown = [];
        editor.Editor.OnNodeFocused += shown.Add;
        editor.Editor.Nodes[2].UpdatePosition(new Vector2(100, 50));

        editor.Editor.OnSearchChange("  BATTLE  0 ");
        Assert.Equal(new Vector2(-300, 50), editor.Editor.Position.Value);

        editor.Editor.SearchButtonNext();
        editor.Editor.SearchButtonNext();
        editor.Editor.SearchButtonPrew();
        Assert.Equal([3, 4, 4, 3], shown);

        // The first hit goes, and the search with it passes on.
        quest.Quest.DeleteNode(3);
        editor.Editor.SearchButtonPrew();
        editor.Editor.SearchButtonNext();
        Assert.Equal([3, 4, 4, 3, 4], shown);

        editor.Editor.OnSearchChange("nobody");
        editor.Editor.SearchButtonNext();
        Assert.Equal(5, shown.Count);

        // What stands in the field is looked for in the next quest, too.
        editor.Editor.OnSearchChange("battle");
        editor.Selector.Create();
        editor.Editor.CreateNode(NodeTypeEnum.Root);
        editor.Editor.CreateNode(NodeTypeEnum.Battle);
        editor.Editor.SearchButtonNext();
        Assert.Equal(2, shown[^1]);
    }
}
