using Inspector = Brassfold.Cinderlot.View.Quests.Builder.Inspector;

namespace Cinderlot.QuestEditor.Tests;

/// <summary>
/// The editor as a designer has it before him, on a copy of the game's project. It is worked by mouse and keys. An error in its log fails
/// the test.
/// </summary>
internal sealed class Desk : IDisposable
{
    private readonly List<string> errors = [];

    public Desk(Folder folder, bool opens = true)
    {
        Stage = EditorStage.Create(folder.Path);
        Stage.Display.Resize(1920, 1080);
        Stage.Logger.Received += (text, stackTrace, type) =>
        {
            // What the validation finds is logged too.
            if (type == LogType.Exception) errors.Add($"{text}\n{stackTrace}");
        };
        Stage.StartEditor();
        Stage.RunUntil(() => opens ? Get<IReadOnlyNestedStateMachine>().CurrentState is not null : errors.Count > 0);
        if (!opens) errors.Clear();
        Rest();
    }

    public Stage Stage { get; }

    public Editing.ISelector Selector => Get<Editing.ISelector>();

    public IEditorViewModel Sheet => Get<IEditorViewModel>();

    /// <summary>What is chosen.</summary>
    public IContextProviderViewModel? Chosen => Get<IContextViewModel>().Current.Value;

    /// <summary>All that can be typed or switched in the open panel, from its top to its end.</summary>
    public Selectable[] Controls =>
    [
        .. Stage.Views<Inspector.OptionView>().Single().Transform.Parent!.GetAllInChildren<Selectable>()
            .Where(control => control is FieldView or Toggle or Dropdown && control.IsShown()),
    ];

    public T Get<T>() where T : notnull
    {
        Stage.Enter();
        return Stage.Container.Resolve<T>();
    }

    public void Rest() => Stage.RunFor(0.2);

    public void Click(Component target)
    {
        Stage.Click(target);
        Rest();
    }

    /// <summary>Clicks what bears these words; of several, the one drawn last.</summary>
    public void Click(string words) => Click(Label(words));

    public TextLabel Label(string words) => Stage.Labels().Last(label => string.Join(' ', label.Words()) == words);

    /// <summary>What can be read anywhere in the window.</summary>
    public string[] Words() => [.. Stage.Labels().SelectMany(label => label.Words())];

    /// <summary>The field that stands beside this name in the open panel.</summary>
    public T Field<T>(string name) where T : Selectable =>
        Label(name).Transform.Parent!.Owner.GetAllInChildren<T>().First(control => control.IsShown());

    /// <summary>Types into a field in place of what it holds. It is stored when the field is left.</summary>
    public void Fill(string name, string text) => Fill(Field<FieldView>(name), text);

    public void Fill(InputField field, string text)
    {
        Stage.Click(field);
        Stage.Press(Key.A, control: true);
        Stage.Press(Key.Delete);
        Stage.Type(text);
    }

    public NodeView Card(INodeViewModel node) => Stage.Views<NodeView>().Single(card => card.Node == node);

    public CardView CardOf(ushort quest) =>
        Stage.Views<CardView>().Single(card => card.Words().Any(words => words.Contains($"[{quest:000}]")));

    /// <summary>Opens a quest from the list, where the filter brings it into sight.</summary>
    public void Open(ushort quest)
    {
        Fill(Hinted("Filter quests"), $"{quest}");
        Click(CardOf(quest));
    }

    public void ShowList() => Click(Stage.Views<SelectorTabView>().Single());

    /// <summary>The field that shows this while it is empty.</summary>
    public FieldView Hinted(string hint) => Stage.Views<FieldView>().First(field => field.IsShown() && field.Placeholder?.Text == hint);

    /// <summary>Adds a node by its button and returns it.</summary>
    public INodeViewModel Add(NodeTypeEnum kind)
    {
        ChooseSheet();
        Click(kind.ToString());
        return Sheet.Nodes[^1];
    }

    /// <summary>Clicks the sheet in its lower left corner, which tests keep free.</summary>
    public void ChooseSheet()
    {
        Stage.Click(new Vector2(30, 30));
        Rest();
    }

    public void Choose(INodeViewModel node) => Click(Card(node).GetAllInChildren<TextLabel>()[0]);

    /// <summary>Pulls the wire of a way out to a node.</summary>
    public void Tie(ITransitionViewModel way, INodeViewModel target)
    {
        Click(Stage.Views<TransitionView>().Single(row => row.Transition == way).Socket);
        Choose(target);
    }

    /// <summary>Presses Save and waits until all is on the disk.</summary>
    public void Save()
    {
        Click("Save");
        Stage.RunUntil(() => Selector.All.All(quest => quest.Saved.Value));
        Rest();
    }

    public void Dispose()
    {
        Stage.Dispose();
        Assert.Empty(errors);
    }
}

/// <summary>A copy of the game's project.</summary>
internal sealed class Folder : IDisposable
{
    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("quests-");

    public Folder()
    {
        Directory.CreateDirectory(System.IO.Path.Combine(Path, "Builder"));
        foreach (string file in Directory.GetFiles(System.IO.Path.Combine(ContentLibrary.GameFolder, "quests", "Builder")))
            File.Copy(file, System.IO.Path.Combine(Path, "Builder", System.IO.Path.GetFileName(file)));
    }

    public string Path => folder.FullName;

    public string[] Files => [.. Directory.GetFiles(System.IO.Path.Combine(Path, "Builder"), "*.json").Order()];

    public string ProjectFile => System.IO.Path.Combine(Path, "Builder", "QuestProject.json");

    public string Project => File.ReadAllText(ProjectFile);

    public void Dispose() => folder.Delete(recursive: true);
}
