using SkiaSharp;

namespace Cinderlot.Client.View.Tests.Battle;

[Trait("Category", "Content")]
public sealed class FighterTests
{
    private const int Across = 4;
    private const int CellWidth = 220;
    private const int CellHeight = 200;

    /// <summary>Animations, and the seconds after which each shows its typical pose.</summary>
    private static readonly (string Movement, double Seconds)[] Moments =
        [("idle", 0), ("attack", 0.18), ("attack", 0.27), ("hit", 0.08), ("dead", 0.45)];

    [Fact]
    public void Every_creature_has_visible_animations_for_an_attack_and_for_a_hit_and_for_its_death()
    {
        using var stage = new Stage(new() { Content = GameStage.Content });
        stage.Start();
        string[] keys = [.. GameTables.Column("CharacterAppearance", "Key"), .. GameTables.Column("MonsterBaseParam", "Key")];
        stage.Display.Resize(Across * Moments.Length * CellWidth, (keys.Length + Across - 1) / Across * CellHeight);

        double now = 0;
        FigureRenderer[] figures = [.. keys.SelectMany((key, i) => Moments.Select((_, moment) => Stand(stage, key, i, moment)))];
        IEnumerable<IGrouping<int, int>> byMoment = Enumerable.Range(0, figures.Length).GroupBy(i => i % Moments.Length);
        foreach (IGrouping<int, int> group in byMoment.OrderByDescending(each => Moments[each.Key].Seconds))
        {
            double start = 0.45 - Moments[group.Key].Seconds;
            stage.Step(start - now);
            now = start;
            foreach (int i in group) figures[i].Play(Moments[group.Key].Movement);
        }

        stage.Step(0.45 - now);
        stage.Display.SavePicture(Path.Combine(ContentLibrary.GameFolder, "..", "artifacts", "pictures", "fighters.png"));
        Assert.Equal([], from fighter in Enumerable.Range(0, keys.Length)
                         from moment in Enumerable.Range(1, Moments.Length - 1)
                         where Difference(stage.Display.Frame, fighter, moment) < 0.03
                         select $"{keys[fighter]}, {Moments[moment]}");
    }

    private static FigureRenderer Stand(Stage stage, string key, int fighter, int moment)
    {
        FigureRenderer figure = new SceneObject(key).Add<FigureRenderer>();
        figure.Figure = stage.Resources.Load<Figure>("figures/" + key);
        SKPointI cell = CellOf(fighter, moment);
        figure.Transform.Position =
            stage.Display.UiCamera.ScreenToWorld(new(cell.X + CellWidth / 2, stage.Display.Height - cell.Y - CellHeight + 12));
        figure.Transform.Scale = 0.14f * figure.PixelsPerUnit / (stage.Display.Height / (2 * stage.Display.UiCamera.OrthographicSize));
        return figure;
    }

    private static SKPointI CellOf(int fighter, int moment) =>
        new((fighter % Across * Moments.Length + moment) * CellWidth, fighter / Across * CellHeight);

    /// <summary>Returns which fraction of the creature's pixels differs from its idle pose.</summary>
    private static double Difference(SKBitmap picture, int fighter, int moment)
    {
        SKPointI standing = CellOf(fighter, 0);
        SKPointI moving = CellOf(fighter, moment);
        int painted = 0, different = 0;
        for (int y = 0; y < CellHeight; y++)
        {
            for (int x = 0; x < CellWidth; x++)
            {
                SKColor before = picture.GetPixel(standing.X + x, standing.Y + y);
                SKColor after = picture.GetPixel(moving.X + x, moving.Y + y);
                if (before != SKColors.Black) painted++;
                if (before != after) different++;
            }
        }

        return (double)different / painted;
    }
}
