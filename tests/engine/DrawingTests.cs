using System.Numerics;
using System.Xml.Linq;
using Cinderlot.Engine.Drawing;
using Cinderlot.Engine.Ui;
using SkiaSharp;

namespace Cinderlot.Engine.Tests;

public sealed class DrawingTests
{
    [Theory]
    [InlineData("", "", "#ff0000ff")]
    [InlineData("sortingOrder='1'", "", "#ffff0000")]
    [InlineData("sortingLayer='creaturesLayer'", "sortingOrder='99'", "#ffff0000")]
    [InlineData("sortingLayer='creaturesLayer' sortingOrder='32699'", "sortingLayer='windows'", "#ff0000ff")]
    [InlineData("sortingOrder='1' onlyInsideMask='true'", "", "#ff0000ff")]
    [InlineData("sortingOrder='1' onlyInsideMask='true' SpriteMask.frontOrder='5'", "", "#ffff0000")]
    [InlineData("", "enabled='false'", "#ffff0000")]
    [InlineData("", "CanvasGroup.alpha='0.4'", "#ff990066")]
    public void One_common_sorting_order_determines_whether_a_renderer_or_a_canvas_is_in_front(string red, string blue, string expected)
    {
        using var test = TestStage.WithLayout($"""
            <Node>
              <Object with='SpriteRenderer' sprite='Textures/default_white_sprite' color='#FF0000' scale='100' {red} />
              <Canvas {blue}><Image color='#0000FF' /></Canvas>
            </Node>
            """);

        Assert.Equal(expected, test.PixelAt(540, 960).ToString());
    }

    [Theory]
    [InlineData("fillAmount='0.6'", "##.. ##..")]
    [InlineData("fillAmount='7'", "#### ####")]
    [InlineData("fillAmount='0.5' fillMethod='vertical'", ".... ####")]
    [InlineData("fillAmount='0.75' fillMethod='radial'", "..## ####")]
    [InlineData("fillAmount='0.5' fillMethod='radial' roundEnds='200'", ".### .###")]
    public void The_fill_amount_defines_the_visible_part_of_an_image(string attributes, string expected)
    {
        using var test = TestStage.WithLayout($"<Image rect='0 0 400 200' {attributes} />");
        IEnumerable<string> rows = [.. new[] { 50, 150 }.Select(y => string.Concat(
            new[] { 50, 150, 250, 350 }.Select(x => test.PixelAt(x, y) == SKColors.White ? '#' : '.')))];

        Assert.Equal(expected, string.Join(' ', rows));
    }

    [Theory]
    [InlineData("stretch")]
    [InlineData("contain")] // The size of the image is needed before it is painted.
    public void An_image_whose_file_could_not_be_read_for_a_moment_is_shown_later(string fit)
    {
        string image = $"<Image sprite='photo' fit='{fit}' rect='0 0 90 90' hitTarget='true' alphaHitThreshold='1' />";
        using var test = TestStage.WithLayout(
            $"<Node>{image}<Image sprite='other' rect='90 0 90 90' /></Node>", ("art/photo.png", ""), ("art/other.png", ""));
        for (int frame = 0; frame < 5; frame++)
        {
            test.Stage.RequestRedraw();
            Assert.Equal(SKColors.Black, test.PixelAt(45, 45));
            Assert.Null(test.Stage.Input.HitTest(TestStage.At(45, 45)));
        }

        Assert.Equal(2, test.LogMessages.Count); // One for each image, and not one for each frame
        test.LogMessages.Clear();

        using var white = new SKBitmap(9, 9);
        white.Erase(SKColors.White);
        foreach (string path in (string[])["photo", "other"])
            File.WriteAllBytes(test.Stage.Resources.Content.Art.FileOf(path)!, white.Encode(SKEncodedImageFormat.Png, 100).ToArray());
        test.Stage.RunFor(1.1);
        Assert.Equal(SKColors.White, test.PixelAt(45, 45));
        Assert.NotNull(test.Stage.Input.HitTest(TestStage.At(45, 45)));
    }

    [Fact]
    public void A_damaged_image_does_not_remove_other_images_from_the_cache()
    {
        using var test = TestStage.WithLayout("<Node><Image name='damaged' /><Image name='sound' rect='0 0 9 9' /></Node>");
        int timesPainted = 0;
        Image damaged = test.Get<Image>("damaged");
        Image sound = test.Get<Image>("sound");
        damaged.Sprite = Sprite.FromPainter("damaged", new(9), (_, _) => throw new InvalidDataException("damaged"));
        sound.Sprite = Sprite.FromPainter("sound", new(9), (_, _) => timesPainted++);
        for (int frame = 1; frame <= 40; frame++)
        {
            damaged.Color = sound.Color = Color.White.WithAlpha(frame / 50f);
            test.PixelAt(0, 0);
        }

        test.LogMessages.Clear();
        Assert.Equal(1, timesPainted);
    }

    [Theory]
    [InlineData(400.05)]
    [InlineData(400.2)]
    [InlineData(400.7)]
    public void No_gap_is_visible_between_two_images_whose_common_edge_lies_between_two_pixels(double top)
    {
        using var test = TestStage.WithLayout(FormattableString.Invariant(
            $"<Node><Image color='#C08040' /><Image color='#C08040' rect='0 {top} 1080 900' /></Node>"));

        // Allows a difference of 10 out of 255, which is barely visible.
        Assert.InRange(test.PixelAt(540, 400).Red, 0xC0 - 10, 0xC0);
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(0.2, false)]
    public void A_shattered_image_shows_no_cracks_until_its_parts_spread_out(double spread, bool whole)
    {
        using var test = TestStage.WithLayout(FormattableString.Invariant(
            $"<ShatteredImage rect='300 300 400 400' sprite='Textures/default_white_sprite' spread='{spread}' />"));
        bool[] across = [.. Enumerable.Range(200, 600).Select(x => test.PixelAt(x, 450) == SKColors.White)];

        Assert.Equal(whole, across[102..498].All(covered => covered));
        Assert.Equal(!whole, across[..98].Concat(across[502..]).Any(covered => covered));
    }

    [Fact]
    public void A_particle_keeps_the_aspect_ratio_of_its_image_and_points_in_its_direction_of_flight()
    {
        using var test = TestStage.WithLayout(
            """
            <Canvas>
              <ParticleSystem with="ParticleRenderer" size="0" burstCount="1" lifetime="9" speed="0.001" direction="0" startSize="600"
                              sprite="pole" facesFlight="true" />
            </Canvas>
            """,
            ("art/pole.svg",
                "<svg xmlns='http://www.w3.org/2000/svg' width='20' height='60'><rect width='20' height='60' fill='white'/></svg>"));
        test.Stage.RunFrames(2);

        (int X, int Y)[] pixels = [(800, 960), (540, 1020), (540, 1200)];
        Assert.Equal([true, true, false], pixels.Select(pixel => test.PixelAt(pixel.X, pixel.Y) == SKColors.White));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Painting_only_the_changed_areas_gives_the_same_image_as_painting_everything(bool isWindowActive)
    {
        using var test = TestStage.WithKitScene();
        Stage stage = test.Stage;
        stage.Display.Resize(405, 720);
        Action[] changes =
        [
            () => stage.Click(test.Get<Toggle>("switch")),
            () => test["craft"].GetInChildren<TextLabel>()!.Text = "A much longer word",
            () => test["locked"].SetActive(false),
            () => test["hero"].Transform.MoveFirst(),
            () => stage.Click(test.Get<InputField>("input")),
            () => stage.Type("a text that is far too long for this small field"),
            () => stage.Click(test.Get<Dropdown>("dropdown")),
            () => stage.Press(Key.Escape),
            () => test.Get<ScrollView>("pieces").VerticalNormalizedPosition = 0.3f,
            () => test["town"].Transform.Scale = 0.9f,
            () => test.Get<FigureRenderer>("hero").Play("dead"),
        ];

        Assert.All(changes, change =>
        {
            // After 70 frames, the unchanged items at the back are cached as one image. While the window is idle, the unchanged items in
            // front are cached, too.
            for (int i = 0; i < 70; i++)
            {
                stage.RunFrames();
                stage.Display.Render(isWindowActive);
            }

            change();
            stage.RunFrames(4);
            stage.Display.Render(isWindowActive);

            using SKBitmap patched = stage.Display.Frame.Copy();
            stage.Display.Dispose();
            stage.Display.Render();
            Assert.InRange(ImageComparison.WorstDifference(patched, stage.Display.Frame, tile: 2), 0, 8);
        });
    }

    [Fact]
    public void A_cached_image_with_additive_blending_still_shows_changes_behind_it()
    {
        using var test = TestStage.WithLayout("""
            <Node>
              <Image name='behind' rect='0 0 1080 1920' />
              <Image color='#0000FF' material='material/additive' rect='0 0 400 400' />
              <Image color='#00FF00' rect='200 200 400 400' />
              <Image color='#00FF00' rect='300 200 400 400' />
              <Image color='#00FF00' rect='400 200 400 400' />
              <Image color='#00FF00' rect='500 200 400 400' />
            </Node>
            """);

        for (int i = 0; i <= 70; i++)
        {
            test.Get<Image>("behind").Color = Color.Parse(i % 2 == 0 ? "#FF0000" : "#000000");
            test.Stage.RunFrames();
            test.Stage.Display.Render(isWindowActive: false);
        }

        Assert.Equal((new SKColor(255, 0, 255), new SKColor(0, 255, 0)), (test.PixelAt(100, 100), test.PixelAt(300, 300)));
    }

    [Fact]
    public void A_frame_without_changes_paints_and_allocates_nothing()
    {
        using var test = TestStage.WithKitScene();
        test["town"].SetActive(false);
        test["waiting"].SetActive(false);
        test.Stage.Input.MovePointer(test.Get<Button>("craft").ScreenPoint());
        Frames();

        long before = GC.GetAllocatedBytesForCurrentThread();
        bool painted = Frames();

        Assert.Equal((0, false), (GC.GetAllocatedBytesForCurrentThread() - before, painted));

        bool Frames()
        {
            bool any = false;
            for (int i = 0; i < 60; i++)
            {
                test.Stage.RunFrames();
                any |= !test.Stage.Display.Render().IsEmpty;
            }

            return any;
        }
    }

    [Theory]
    [InlineData(0, "card label")]
    [InlineData(-90, "card label")]
    [InlineData(-115, "card label")]
    [InlineData(-125, "")]
    [InlineData(205, "card label")]
    [InlineData(215, "")]
    public void A_UI_element_outside_the_visible_area_is_skipped_with_all_its_children(float top, string listed)
    {
        using var test = TestStage.WithLayout($"""
            <Node with='RectMask' rect='100 100 400 200'>
              <Image name='card' with='Enclosure' Enclosure.overhang='10' rect='0 {top} 100 110'><Image name='label' /></Image>
            </Node>
            """);
        test.Stage.Display.Render();

        Assert.Equal(listed, string.Join(' ', test.Stage.Display.List.Items.ToArray().Select(item => item.Drawable.Owner.Name)));
    }

    [Theory]
    [InlineData("rect='200 600 600 600'", false)]
    [InlineData("rect='0 600 600 600'", true)]
    public void Changes_behind_a_window_are_painted_only_where_they_are_visible(string box, bool isSeen)
    {
        using var test = TestStage.WithLayout($"""
            <Node>
              <Image name='behind' color='#FF0000' {box} />
              <Image name='window' sprite='kit/window' rect='100 400 880 1000' />
            </Node>
            """);
        Display display = test.Stage.Display;
        display.Render();
        SKColor window = test.PixelAt(500, 900);

        test.Get<Image>("behind").Color = Color.Parse("#0000FF");
        test.Stage.RunFrames();

        Assert.Equal(isSeen, !display.Render().IsEmpty);
        Assert.Equal(window, test.PixelAt(500, 900));
        Assert.Equal(isSeen ? new SKColor(0, 0, 255) : SKColors.Black, test.PixelAt(10, 900));
    }

    [Theory]
    [InlineData(1080, 1920)]
    [InlineData(405, 720)]
    public void An_image_looks_the_same_with_and_without_the_cache(int width, int height)
    {
        SKBitmap Look(string settings)
        {
            using var test = TestStage.WithLayout(
                "<Image sprite='land' />",
                ("art/land.xml", $"<Catalogue><Picture path='land' file='battle/lake/1' {settings} /></Catalogue>"));
            test.Stage.Display.Resize(width, height);
            test.Stage.Display.Render();
            return test.Stage.Display.Frame.Copy();
        }

        using SKBitmap kept = Look(""), passing = Look("kept='false'");
        int[] differences = [.. kept.Pixels.Zip(passing.Pixels, (a, b) => Math.Abs(a.Red - b.Red) + Math.Abs(a.Blue - b.Blue))];
        Assert.InRange(differences.Average(), 0, 3);
        Assert.True(kept.Pixels.Distinct().Count() > 1000);
    }

    [Fact]
    public void Saving_a_screenshot_to_a_full_disk_causes_an_exception_but_no_crash()
    {
        if (!OperatingSystem.IsLinux()) return; // Windows and macOS have no file that is always full

        using var test = TestStage.WithLayout("<Image />");
        Assert.Throws<IOException>(() => test.Stage.Display.SavePicture("/dev/full"));
    }

    [Fact]
    public void The_standard_controls_look_like_the_stored_screenshot()
    {
        using var test = TestStage.WithKitScene();
        test.Stage.RunFor(0.25);
        ImageComparison.Compare(test.Stage, "kit");

        test.Get<ScrollView>("pieces").VerticalNormalizedPosition = 0;
        test.Get<ScrollView>("town").HorizontalNormalizedPosition = 0.9f;
        test.Stage.RunFrames();
        ImageComparison.Compare(test.Stage, "kit-scrolled");
    }

    [Fact]
    public void A_message_in_front_of_figures_looks_like_the_stored_screenshot()
    {
        using var test = TestStage.WithLayout("""
            <Image sprite='battle/desert/2'>
              <FigureRenderer name='outlined' figure='figures/horde-2-treadhead' rect='200 560 0 0' scale='220' sortingLayer='overlay' />
              <FigureRenderer name='cropped' figure='figures/hero-medic-m' rect='540 560 0 0' scale='220' sortingLayer='overlay' />
              <FigureRenderer name='fading' figure='figures/beast-circler' rect='860 560 0 0' scale='220' sortingLayer='overlay' />
              <Canvas sortingLayer='overlay'>
                <Object with='MeshRenderer' sprite='kit/medal' vertices='100 -800; 500 -700; 400 -300; 100 -400'
                        texturePoints='0 0; 1 0; 1 1; 0 1' triangles='0; 1; 2; 0; 2; 3' />
              </Canvas>
              <Message title='Едем домой?' text='Всё найденное поедет с вами. Дорога подождёт до завтра, ей спешить некуда.'>
                <Button text='Остаться' style='large' grow='1' />
                <Button text='Домой' style='primary large' grow='1' />
              </Message>
            </Image>
            """);
        Material outline = new(Shader.FigureOutline);
        Material cropped = new(Shader.FigureBody);
        Material fading = new(Shader.FigureBody);
        outline.SetFloat("_CHAR_OUTLINE_ANIM", 0.9f);
        cropped.SetKeyword("_CROP_ON", true);
        cropped.SetVector("_crop_rect", new Vector4(0, 7, 1.6f, 2.4f));
        fading.SetKeyword("_DISSOLVE_ON", true);
        fading.SetFloat("_dissolve_progress", 0.5f);
        fading.SetColor("_tint_color", Color.Red);
        test.Get<FigureRenderer>("outlined").Materials = [new(Shader.FigureBody), outline, new(Shader.FigureShadow)];
        test.Get<FigureRenderer>("cropped").Materials = [cropped];
        test.Get<FigureRenderer>("fading").Materials = [fading];

        ImageComparison.Compare(test.Stage, "message");
    }

    [Fact]
    public void A_painted_figure_does_not_keep_its_svg_document_in_memory()
    {
        using var test = new TestStage(("art/figures/flag.svg", """
            <svg xmlns="http://www.w3.org/2000/svg" data-kind="human" data-face="0,0,9">
              <g id="flag" data-pivot="0,0"><path d="M0 0H9V9Z" /></g>
              <note xmlns="urn:flag" />
            </svg>
            """));

        WeakReference page = Paint();
        GC.Collect();

        Assert.False(page.IsAlive);

        WeakReference Paint()
        {
            Figure figure = test.Stage.Resources.Load<Figure>("figures/flag")!;
            WeakReference name = new(XNamespace.Get("urn:flag")); // Kept in memory as long as any XML element uses this namespace
            using SKSurface surface = SKSurface.Create(new SKImageInfo(9, 9));
            figure.Paint(surface.Canvas, _ => 0, scale: 1);
            return name;
        }
    }

    [Fact]
    public void Without_fonts_and_icons_the_controls_are_still_visible_and_a_warning_is_logged()
    {
        using var test = TestStage.WithKitScene(packageFolder: "nowhere");

        Assert.NotEqual(SKColors.Black, test.PixelAt(100, 850));
        Assert.Equal(["Fonts or pictograms are missing: install npm and build again"], test.LogMessages);
        test.LogMessages.Clear();
    }
}
