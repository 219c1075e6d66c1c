/*
 * Builds one quest that contains a node of each type, types values into their panels, and checks
 * what the panels and cards then show. The table Kinds drives the test: each row gives the values
 * to enter and, in the same notation, the text that Describe must return for that node. Put writes
 * one value into a control and Read turns a control back into such a value. The comparison runs
 * twice, first in the window where the values were typed and then in a second window on the same
 * folder, which knows them only from the saved files.
 */
namespace Cinderlot.QuestEditor.Tests;

public sealed class NodeTypeTests : IDisposable
{
    /// <summary>The input for each panel from top to bottom, and the expected text on the card of the node.</summary>
    private static readonly Kind[] Kinds =
    [
        new(NodeTypeEnum.Root, "0; Begins"),
        new(NodeTypeEnum.Exit, "90; Ends"),
        new(NodeTypeEnum.Elementary, "10; Waits"),
        new(NodeTypeEnum.Menu, "20; Talks; npc_nib; quest_655_201; on", "[id] npc_nib; [key] quest_655_201; [icon] true"),
        new(NodeTypeEnum.Random, "82; Dices; 30; 70", "random_checked is true; random_checked is true", "Add transition", "Add transition"),
        new(NodeTypeEnum.AddItems, "11; Adds; Scrap; 5; Fuel; 2", "[entities count] 2", "Add item", "Add item"),
        new(NodeTypeEnum.ConsumeItems, "12; Takes; questitem_errand_slip; 1", "[entities count] 1", "Add item"),
        new(NodeTypeEnum.GiveItems, "13; Gives; chest_pile_of_trash; 3", "[entities count] 1", "Add item"),
        new(NodeTypeEnum.GiveBlueprint, "14; Teaches; blueprint_lamp; 1", "[entities count] 1", "Add blueprint"),
        new(NodeTypeEnum.GiveOffer, "15; Sells; offer_tea; 1", "[entities count] 1", "Add offer"),
        new(NodeTypeEnum.Battle, "40; Fights; squad_ridgebacks_few; night; Map", "battle_win is true; battle_lost is true"),
        new(NodeTypeEnum.BattleGen, "44; Brawls; 2; day; Car", "battle_win is true; battle_lost is true"),
        new(NodeTypeEnum.GotoLocation, "70; Drives; location_craterlake; 4; -17"),
        new(NodeTypeEnum.EnemyStats, "45; Scouts; squad_football; 50"),
        new(NodeTypeEnum.ChangeHp, "62; Freezes; -15"),
        new(
            NodeTypeEnum.AddSpawn, "30; Appears; chip_water_truck; location_greatplains; stands; interactive; 1; on; on; 11; 25; 12; 26",
            "[inter] chip_water_truck; [loc] 1/2 location_greatplains; +immediate +impassible", "Add position", "Add position"),
        new(NodeTypeEnum.RemoveSpawn, "50; Vanishes; 17", "[id] 17"),
        new(
            NodeTypeEnum.ChangeQuestlog, "51; Notes; location_greatplains; quest_2971_title; quest_2971_log_50",
            "[loc] location_greatplains; [key] quest_2971_title; [desc] quest_2971_log_50"),
        new(NodeTypeEnum.AddWorkers, "16; Hires; group_miners; 4", "[entities count] 1", "Add group"),
        new(NodeTypeEnum.UnlockMissions, "52; Posts"),
        new(NodeTypeEnum.UnlockBuilding, "53; Builds; Expedition", "[id] Expedition"),
        new(NodeTypeEnum.UnlockLocation, "54; Maps; location_greatplains; off; on", "[id] location_greatplains"),
        new(NodeTypeEnum.Notification, "75; Rings", "No conditions", "Add transition"),
    ];

    /// <summary>
    /// Both windows of the test work on this folder, so it has to outlive them and is disposed
    /// last.
    /// </summary>
    private readonly Folder folder = new();

    public void Dispose() => folder.Dispose();

    [Fact]
    public void Values_in_the_panels_of_all_node_types_are_saved()
    {
        // Order() lets the table have any order, but a type that is missing or listed twice makes
        // the sequences differ. A new node type therefore needs a row in Kinds.
        Assert.Equal(Enum.GetValues<NodeTypeEnum>(), Kinds.Select(kind => kind.Type).Order());
        // A kind without card text ends in an empty part, for example "Exit: 90; Ends | ", which
        // is also what Describe builds from an empty card.
        string[] typed = [.. Kinds.Select(kind => $"{kind.Type}: {kind.Panel} | {kind.Card}")];
        using (var editor = new EditorWindow(folder))
        {
            editor.Click(editor.Stage.Views<CreateQuestView>().Single());
            editor.Fill("Name", "One of Each");
            foreach (Kind kind in Kinds)
            {
                editor.Select(editor.Add(kind.Type));
                // The rows must exist before the controls are paired with the values. Zip stops at
                // the shorter side, so a wrong number of values is noticed only when Describe
                // lists the controls of the panel.
                foreach (string command in kind.Commands) editor.Click(command);
                foreach ((Selectable control, string value) in editor.Controls.Zip(kind.Panel.Split("; "))) Put(editor, control, value);
            }

            // Checked before saving, so that a failure here points to the input and a failure
            // after reopening points to saving or loading.
            Assert.Equal(typed, Kinds.Select(kind => Describe(editor, kind)));
            editor.Save();
        }

        using var nextDay = new EditorWindow(folder);
        nextDay.Click(nextDay.Stage.Labels().Single(label => label.Text.Contains("One of Each", StringComparison.Ordinal)));
        Assert.Equal(typed, Kinds.Select(kind => Describe(nextDay, kind)));
    }

    /// <summary>Returns the values in the panel of the node and the texts on its card.</summary>
    private static string Describe(EditorWindow editor, Kind kind)
    {
        // The search selects the node that it finds, so the names in Kinds must be distinct.
        editor.Fill(editor.FieldWithHint("Find a node"), kind.Name);
        editor.Wait();
        var node = (INodeViewModel)editor.Selected!;
        // The first two texts of the card are not compared. A text with several lines is split, so
        // that each line becomes a part of its own between semicolons.
        IEnumerable<string> card = editor.Card(node).Words().Skip(2).SelectMany(words => words.Split("\r\n"));
        return $"{node.NodeType}: {string.Join("; ", editor.Controls.Select(Read))} | {string.Join("; ", card)}";
    }

    /// <summary>
    /// A control that is neither a text field nor a toggle must be a dropdown; another type fails
    /// at the cast.
    /// </summary>
    private static string Read(Selectable control) => control switch
    {
        FieldView field => field.Text,
        Toggle toggle => toggle.IsOn ? "on" : "off",
        _ => ((Dropdown)control).Caption!.Text,
    };

    private static void Put(EditorWindow editor, Selectable control, string value)
    {
        // A toggle is clicked only if its state differs, because a click flips it. For a dropdown
        // with another value this click opens the list, and the click below picks the entry by its
        // text.
        if (control is FieldView field) editor.Fill(field, value);
        else if (Read(control) != value) editor.Click(control);

        if (control is Dropdown) editor.Click(value);
    }

    /// <param name="Commands">The commands that add rows to the panel before the values are entered.</param>
    private sealed record Kind(NodeTypeEnum Type, string Panel, string Card = "", params string[] Commands)
    {
        /// <summary>
        /// The second value of the panel is the name, so "10; Waits" gives "Waits". A panel with
        /// fewer than two values would fail here.
        /// </summary>
        public string Name => Panel.Split("; ")[1];
    }
}
