using Brassfold.Cinderlot.View.DailyQuests;

namespace Cinderlot.Client.View.Tests.Town;

public sealed class ScoreBarTests : IDisposable
{
    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory();

    [Theory]
    [InlineData(-1, 0)]
    [InlineData(0.2f, 0.5f)] // with this curve, a fifth of the progress fills half of the bar
    [InlineData(1.4f, 1)]
    public void The_fill_level_of_a_progress_bar_follows_the_curve_in_its_layout_and_stays_between_0_and_1(float progress, float fill)
    {
        File.WriteAllText(
            Path.Combine(folder.CreateSubdirectory("layouts").FullName, "ScoreBar.xml"),
            """<Image view="ProgressBarCustomGradient" field="image" curva="0: 0; 0.2: 0.5; 1: 1" />""");
        using var stage = new Stage(new() { Content = new([ContentLibrary.GameFolder, folder.FullName], [typeof(GameStage).Assembly]) });
        stage.Start();
        SceneObject bar = stage.Resources.Open("ScoreBar");

        bar.GetInChildren<ProgressBarCustomGradient>()!.SetProgress(progress);

        Assert.Equal(fill, bar.GetInChildren<Image>()!.FillAmount, tolerance: 0.001f);
    }

    public void Dispose() => folder.Delete(recursive: true);
}
