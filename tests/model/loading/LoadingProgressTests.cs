using Brassfold.Common.Model.Loading;

namespace Cinderlot.Client.Model.Tests.Loading;

public sealed class LoadingProgressTests
{
    [Theory]
    [InlineData(0, 0, "connection", 0)]
    [InlineData(0.5f, 0, "storage", 0.375f)] // "connection" has a higher priority, but has not started yet
    [InlineData(0.5f, 0.5f, "connection", 0.5f)]
    [InlineData(0, 1, "storage", 0.25f)]
    [InlineData(1, 7, "loading_done", 1)]
    public void The_loading_progress_is_the_weighted_sum_of_all_steps_and_shows_the_name_of_the_most_important_one(
        float storage, float connection, string status, float bar)
    {
        using var stage = new Stage();
        var model = new LoadingProgressModel();
        LoadingProgress[] steps = [new("storage", priority: 1, weight: 600), new("connection", priority: 10, weight: 200)];
        foreach (LoadingProgress step in steps) model.Add(step);

        steps[0].Report(new("storage", storage));
        steps[1].Report(new("connection", connection));

        Assert.Equal((status, bar, false), (model.Status.Value, model.Progress.Value, model.Empty.Value));
    }
}
