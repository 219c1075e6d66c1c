/*
 * Loads small XML layouts, written as strings, through the resource store of a test stage and
 * checks the objects they create, the errors they report and the moment of creation. A test hands
 * its files to TestStage under relative paths and then opens a layout directly, which throws on an
 * error, or loads it as a scene, which puts the error in the log and in the load operation. The
 * behaviours and records after the tests are what the layouts fill. The XML refers to their
 * classes, fields and methods by name, so renaming one also means changing the layout strings and
 * the expected messages.
 */
using Cinderlot.Engine.Drawing;
using Cinderlot.Engine.Layouts;
using Cinderlot.Engine.Platform;
using Cinderlot.Engine.Ui;
using SkiaSharp;

namespace Cinderlot.Engine.Tests;

public sealed class LayoutFileTests
{
    /// <summary>
    /// Covers the ways to fill a field: a record from one element (buy), an array from several
    /// elements with the same field name (stars), list entries by index, a number, and a list of
    /// enum values separated by semicolons. Entry 1 of the tabs deliberately stands before entry 0,
    /// so the index must decide the order and not the place in the file.
    /// </summary>
    private const string Offer = """
        <Window view='OfferView' titleField='textTitle' title='Offer' close='closeButton' price='7' rarities='hover; on'>
          <Button field='buy' text='Buy' onClick='Count' rect='0 0 300 100' />
          <Image name='first' field='stars' size='10' />
          <Image name='second' field='stars' size='10' />
          <Tab field='tabs[1].button' size='10' text='B' textField='tabs[1].label' />
          <Tab field='tabs[0]' size='10' text='A' />
        </Window>
        """;

    [Theory]
    [InlineData("<Imagge />", "2: element=\"Imagge\": there is no template or component \"Imagge\"")]
    [InlineData("<Image colour='bone' />", "2: colour=\"bone\": none of RectTransform, Image has \"colour\"")]
    [InlineData("<Image color='bones' />", "2: color=\"bones\": the style sheet has no colour \"bones\"")]
    [InlineData("<Image sprite='icon/no-such' />", "2: sprite=\"icon/no-such\": there is no Sprite \"icon/no-such\"")]
    [InlineData("<Image fit='7' />", "2: fit=\"7\": must be one of Stretch, Contain, Cover, Tile")]
    [InlineData("<Node rect='1 2 3' />", "2: rect=\"1 2 3\": needs left, top, width and height")]
    [InlineData("<Button style='primery' />", "2: style=\"primery\": the style sheet has no such style")]
    [InlineData("<Button fontSize='big' />", "2: fontSize=\"big\": \"big\" is not a number")]
    [InlineData("<Button onClick='Fly' />", "2: onClick=\"Fly\": no component has a method Fly() without parameters")]
    [InlineData("<Button><Override name='lable' /></Button>", "2: name=\"lable\": layouts/kit/Button.xml has no element of this name")]
    [InlineData("<ScrollView content='#rows' />", "2: content=\"#rows\": no object is named \"rows\"")]
    [InlineData("<Text field='textName' />", "2: field=\"textName\": no view above has a field \"textName\"")]
    [InlineData("<NameView />", "2: no element fills NameView.textName")]
    [InlineData("<NameView><Text field='textName' /><Image field='icon' /><Node field='icon' /></NameView>",
        "2: field=\"icon\": Icon is filled twice")]
    [InlineData("<NameView><Text field='textName icon' /></NameView>", "2: field=\"textName icon\": \"textName icon\" has no Image")]
    [InlineData("<Node><Transition to='open' /></Node>", "2: to=\"open\": no <Animation> beside it has this name")]
    [InlineData("<Later><Image /></Later>", "2: <Later> is allowed only in a scene")]
    [InlineData("<Node>", "3: The 'Node' start tag on line 2")]
    public void An_error_in_a_layout_is_reported_with_its_file_and_line(string element, string expected)
    {
        using var test = new TestStage(("layouts/Test.xml", $"<Canvas>\n{element}\n</Canvas>"));

        var error = Assert.Throws<ContentException>(() => test.Stage.Resources.Open("Test"));

        // One mistake must give exactly one problem, so follow-up errors fail the test too. Only
        // the start is compared, because the message for the unclosed tag goes on in the words of
        // the XML parser.
        Assert.StartsWith($"layouts/Test.xml:{expected}", Assert.Single(error.Problems));
    }

    [Fact]
    public void All_errors_in_a_layout_are_reported_at_once()
    {
        // Hen and Egg contain each other, which must end as one problem and not as endless
        // recursion. With the unknown colour and the font size that is no number, this makes
        // three, and the cycle comes first because <Hen /> stands first.
        using var test = new TestStage(
            ("layouts/Test.xml", "<Node>\n<Hen />\n<Image color='x' />\n<Text fontSize='y' /></Node>"),
            ("layouts/Hen.xml", "<Node><Egg /></Node>"),
            ("layouts/Egg.xml", "<Node><Hen /></Node>"));

        var error = Assert.Throws<ContentException>(() => test.Stage.Resources.Open("Test"));

        Assert.Equal(3, error.Problems.Count);
        Assert.EndsWith("contains itself", error.Problems[0]);
    }

    [Fact]
    public void An_error_in_a_scene_is_logged_and_the_event_for_a_loaded_scene_is_not_raised()
    {
        using var test = new TestStage(("layouts/Broken.xml", "<Scene><Root><NameView /></Root></Scene>"));
        test.Stage.Scenes.SceneLoaded += _ => test.LogMessages.Add("announced");

        // Unlike Open, this call does not throw. The exception is kept in the operation, where
        // Failure returns it once the frames have run.
        SceneOperation load = test.Stage.Scenes.LoadAsync("Broken");
        test.Stage.RunFrames();

        Assert.IsType<ContentException>(load.Failure);
        // Comparing the whole list also proves that the event was not raised, because its handler
        // would have added "announced".
        Assert.Equal(["ContentException: layouts/Broken.xml:1: no element fills NameView.textName"], test.LogMessages);
        test.LogMessages.Clear();
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 0)]
    public void The_content_of_a_Later_element_is_created_at_the_first_click_if_a_player_is_watching_and_immediately_otherwise(
        bool isWatched, int atFirst)
    {
        // The sign has a HitArea of its own and stands after the street in the same canvas.
        // ClosedAtFirst turns the sign's canvas off when it starts, and the click on the street
        // must arrive although the sign is created in between.
        using var test = new TestStage(
            ("layouts/Town.xml", """
                <Scene><Canvas name="town"><HitArea name="street" with="ClickProbe" /><Later><Sign text="open" /></Later></Canvas></Scene>
                """),
            ("layouts/Sign.xml", """<Template text=""><Canvas with="ClosedAtFirst"><HitArea /><Text text="{text}" /></Canvas></Template>"""));
        // This must be set before the scene is loaded, because it decides whether loading creates
        // the content of <Later> at once (one sign) or postpones it (none).
        test.Stage.Scenes.IsWatched = isWatched;
        test.Stage.Scenes.LoadAsync("Town");
        test.Stage.RunFrames();
        Assert.Equal(atFirst, Signs().Count);

        // The press does not create the contents of the element <Later>, because it may start a drag, which this would delay.
        test.Stage.Input.PressPointer(TestStage.At(540, 960));
        test.Stage.RunFrames();
        Assert.Equal(atFirst, Signs().Count);

        test.Stage.Input.ReleasePointer(TestStage.At(540, 960));
        test.Stage.RunFrames();

        // The label's parent is the canvas at the root of Sign.xml. Its own parent must be "town",
        // so the content takes the place of <Later> without an extra object around it.
        SceneObject sign = Assert.Single(Signs()).Owner.Transform.Parent!.Owner;
        Assert.Equal(("town", false), (sign.Transform.Parent!.Owner.Name, sign.IsDormant));
        Assert.Contains("click", test.Get<ClickProbe>("street").Calls);

        // Searches the scene again at each call, so that it also finds signs created since the
        // last one.
        List<TextLabel> Signs() => test.Stage.Scenes.Loaded[0].GetAll<TextLabel>().FindAll(label => label.Text == "open");
    }

    [Fact]
    public void The_Later_elements_of_several_loaded_scenes_are_created_alternately()
    {
        using var test = new TestStage(
            ("layouts/Common.xml", "<Scene><Canvas><Later><Node name='talk' /></Later><Later><Node name='toast' /></Later></Canvas></Scene>"),
            ("layouts/Town.xml", "<Scene><Canvas><Later><Node name='car' /></Later><Later><Node name='shop' /></Later></Canvas></Scene>"));
        SceneSet scenes = test.Stage.Scenes;
        scenes.IsWatched = true;
        scenes.LoadAsync("Common");
        scenes.LoadAsync("Town");
        test.Stage.RunFrames();

        // Two calls create one element from each scene. Working through the scenes one after the
        // other would give "talk" and "toast" instead. The elements still postponed do not appear
        // among the children.
        scenes.CreateNext();
        scenes.CreateNext();

        Assert.Equal(
            ["talk", "car"], scenes.Loaded.SelectMany(scene => scene.Roots.Single().Transform.Children).Select(made => made.Owner.Name));
    }

    [Fact]
    public void A_postponed_window_is_created_in_its_place_after_another_program_has_unlocked_its_file()
    {
        using var test = new TestStage(
            ("layouts/Town.xml", "<Scene><Canvas><Later><Image name='shop' sprite='sign' /><Node name='bank' /></Later></Canvas></Scene>"),
            ("art/sign.svg", "<svg xmlns='http://www.w3.org/2000/svg' width='9' height='9'><path d='M0 0H9V9Z' /></svg>"));
        SceneSet scenes = test.Stage.Scenes;
        scenes.IsWatched = true;
        scenes.LoadAsync("Town");
        test.Stage.RunFrames();

        string picture = test.Stage.Resources.Content.Art.FileOf("sign")!;
        // FileShare.None makes the sprite unreadable while CreateAll runs, so creating "shop"
        // fails and leaves one log message. The lock ends with this statement, before the second
        // attempt.
        using (File.Open(picture, FileMode.Open, FileAccess.Read, FileShare.None)) scenes.CreateAll();
        Assert.Single(test.LogMessages);
        test.LogMessages.Clear();
        test.Stage.RunFor(1.1);
        scenes.CreateAll();

        // Both objects must exist once and in the order of the layout. If the first attempt had
        // left "bank" behind, it would appear twice or before "shop".
        Assert.Equal(["shop", "bank"], scenes.Loaded[0].Roots.Single().Transform.Children.Select(made => made.Owner.Name));
    }

    [Fact]
    public void Creating_hidden_windows_does_not_count_as_an_animation()
    {
        using var test = new TestStage(("layouts/Town.xml", "<Scene><Canvas><Later><Node /><Node /><Node /></Later></Canvas></Scene>"));
        test.Stage.Scenes.IsWatched = true;
        test.Stage.Scenes.LoadAsync("Town");
        test.Stage.RunFrames(3);

        var monitor = new IdleMonitor(test.Stage);
        monitor.OnFrameShown(hasChanged: true);
        // CreateNext returns false when nothing is left to create. After each creation the monitor
        // is told that the picture has changed, as it would be during an animation, and it must
        // still not report movement.
        while (test.Stage.Scenes.CreateNext())
        {
            test.Stage.RunFrames();
            monitor.OnFrameShown(hasChanged: true);
            Assert.False(monitor.IsMoving);
        }
    }

    [Fact]
    public void A_layout_can_set_all_types_of_fields_and_event_handlers()
    {
        using var test = TestStage.WithLayout(Offer);
        var view = test.Get<OfferView>("OfferView");

        test.Stage.Click(view.buy.Button);

        // The price 7 has replaced the initial 1, and the tabs read "A B" although the layout
        // gives B first. The click was counted because onClick='Count' found the method of
        // OfferView by its name.
        Assert.Equal("Offer, Buy, first second, A B, 7, Hover On, clicked 1", view.ToString());
        // The layout has no element for a ClickSound. It comes from the AddedBeside attribute of
        // the class, so it must sit on the same object as the button.
        Assert.Same(view.buy.Button.Owner, view.buy.Sound.Owner);
    }

    [Fact]
    public void A_field_attribute_in_a_layout_fills_only_views_of_the_same_file()
    {
        // The text in Plate.xml lies inside both views and names the same field as the outer text.
        // If the search for a view crossed the border between files, the inner text could also
        // fill the outer view.
        using var test = TestStage.WithLayout(
            "<NameView name='outer'><Text field='textName' text='outer' /><Plate name='inner' /></NameView>",
            ("layouts/Plate.xml", "<Text view='NameView' field='textName' text='inner' />"));

        Assert.All(["outer", "inner"], name => Assert.Equal(name, test.Get<NameView>(name).Shown));
    }

    [Fact]
    public void A_copied_view_refers_to_its_own_objects_and_has_no_listeners_that_code_has_added()
    {
        using var test = TestStage.WithLayout(Offer);
        var template = test.Get<OfferView>("OfferView");
        // The copy is clicked below, so this listener fails the test if copying takes it along.
        // The handler set by onClick in the layout must work in the copy.
        template.buy.Button.OnClick.Add(() => Assert.Fail("The template's listener was copied"));
        template.buy.Label.Text = "Changed";
        template.Count();

        OfferView copy = template.Copy(template.Transform.Parent);
        test.Stage.Click(copy.buy.Button);
        template.buy.Label.Text = "Again";

        // The copy keeps "Changed" because it was made before "Again" was set and has its own
        // label. Its counter starts at 0 and the click makes it 1; a copied counter would show 2.
        // The template stays at 1, from the direct call of Count, so the click did not reach it.
        Assert.Equal("Offer, Changed, first second, A B, 7, Hover On, clicked 1", copy.ToString());
        Assert.EndsWith("clicked 1", template.ToString());
    }

    [Fact]
    public void Layouts_are_loaded_even_if_another_program_locks_one_of_them_for_a_moment()
    {
        DirectoryInfo content = Directory.CreateTempSubdirectory("cinderlot-");
        string file = Path.Combine(content.CreateSubdirectory("layouts").FullName, "Town.xml");
        File.WriteAllText(file, "<Node />");
        FileStream held = File.Open(file, FileMode.Open, FileAccess.Read, FileShare.None);
        // The timer fires on a thread of the pool, so the file is released after 200 ms even while
        // the main thread is busy waiting for it.
        using var release = new Timer(_ => held.Dispose(), null, dueTime: 200, Timeout.Infinite);

        Assert.Equal(["Town"], new ContentLibrary([content.FullName]).LayoutPaths);
        content.Delete(recursive: true);
    }

    [Fact]
    public void Figures_and_images_are_loaded_even_if_another_program_locks_their_files_for_a_moment()
    {
        string art = Path.Combine(ContentLibrary.GameFolder, "art");
        string drawing = File.ReadAllText(Path.Combine(art, "figures", "beast-lodger.svg"));
        using var test = new TestStage(("art/guest.svg", drawing), ("art/stain.webp", ""));
        ResourceStore resources = test.Stage.Resources;
        // TestStage takes file contents as text, so the picture is first created empty, which
        // makes its path known, and then overwritten with real image data.
        File.Copy(Path.Combine(art, "map", "smoke.webp"), resources.Content.Art.FileOf("stain")!, overwrite: true);

        Assert.NotNull(LoadWhileLocked("guest", resources.Load<Figure>));
        using SKImage stain = LoadWhileLocked("stain", resources.Decode);

        // Takes the lock before it calls load, so the first attempt to read always meets a locked
        // file.
        T LoadWhileLocked<T>(string path, Func<string, T> load)
        {
            FileStream scan = File.Open(resources.Content.Art.FileOf(path)!, FileMode.Open, FileAccess.Read, FileShare.None);
            using var end = new Timer(_ => scan.Dispose(), null, dueTime: 200, Timeout.Infinite);
            return load(path);
        }
    }

    [Fact]
    public void Resources_are_found_by_their_path_regardless_of_upper_and_lower_case()
    {
        using var test = new TestStage(
            ("layouts/Rig.xml", "<Template key='hero-gunner-w'><Object with='FigureRenderer' figure='figures/{key}' /></Template>"),
            ("art/Notes/Hello.txt", "hello"),
            ("art/more.xml", """
                <Catalogue>
                  <Layout path='Rigs/*' file='Rig' key='{*}' />
                  <Asset path='Settings/Shop' type='ShopSettings' slots='4' sign='Badges/Anvil' />
                  <Layers path='Badges/*'><Plate radius='99' fill='brass' /><Alias to='flat/{*}' share='0.6' /></Layers>
                </Catalogue>
                """));
        ResourceStore store = test.Stage.Resources;

        Assert.Equal("giant", store.Load<FigureRenderer>("RIGS/Boss-Chief-Bucketjaw")!.Figure!.Kind);
        Assert.True(store.Load<ShopSettings>("settings/shop") is { Slots: 4, Sign.Name: "Badges/Anvil" });
        Assert.Equal("hello", store.Load<string>(Assert.Single(store.List("NOTES/"))));
        Assert.Null(store.Load<Sprite>("Badges/no-such"));
    }
}

internal sealed class ClosedAtFirst : Behaviour
{
    /// <summary>
    /// Needs a Canvas on the same object. It is turned off only at the start, after the object has
    /// been created.
    /// </summary>
    protected override void OnStarted() => Owner.Get<Canvas>()!.Enabled = false;
}

internal sealed class NameView : Behaviour
{
    /// <summary>
    /// A field whose type is not nullable must be filled by the layout, otherwise loading reports
    /// an error. Icon below is nullable and may stay empty.
    /// </summary>
    private TextLabel textName = null!;

    public string Shown => textName.Text;
    public Image? Icon { get; set; }
}

[AddedBeside(typeof(Button))]
internal sealed class ClickSound : Behaviour;

/// <summary>
/// One field attribute on a button element fills the whole record, with each part found by its
/// type.
/// </summary>
[LayoutRecord]
internal sealed class LabelledButton
{
    public Button Button = null!;
    public TextLabel Label = null!;
    public ClickSound Sound = null!;
}

/// <summary>
/// Can be filled as a whole, as with 'tabs[0]', or part by part, as with 'tabs[1].button' and
/// 'tabs[1].label'.
/// </summary>
[LayoutRecord]
internal sealed class TabInfo
{
    public Button Button = null!;
    public TextLabel Label = null!;
}

internal abstract class TitledView : Behaviour
{
    /// <summary>
    /// Private in a base class, so filling it for an OfferView requires a search through the base
    /// classes as well.
    /// </summary>
    private TextLabel textTitle = null!;

    protected string Title => textTitle.Text;
}

internal sealed class OfferView : TitledView
{
    public LabelledButton buy = null!;
    public Button closeButton = null!;
    private Image[] stars = null!;
    private List<TabInfo> tabs = [];
    private ControlState[] rarities = [];
    /// <summary>
    /// Differs from the 7 in the layout, so that an ignored attribute shows up in the text.
    /// </summary>
    private int price = 1;
    private int clicks;

    public void Count() => clicks++;

    /// <summary>
    /// Puts the filled fields into one line, so that a single comparison checks them all. The stars
    /// appear by the names of their objects, which shows their order.
    /// </summary>
    public override string ToString() =>
        $"{Title}, {buy.Label.Text}, {string.Join(' ', stars.Select(star => star.Owner.Name))}, "
        + $"{string.Join(' ', tabs.Select(tab => tab.Label.Text))}, {price}, {string.Join(' ', rarities)}, clicked {clicks}";
}

/// <summary>
/// A plain class and not a behaviour: the attributes of an &lt;Asset&gt; element set its
/// properties, and the path in 'sign' is turned into the sprite it names.
/// </summary>
internal sealed class ShopSettings
{
    public int Slots { get; set; }
    public Sprite? Sign { get; set; }
}
