/*
 * Feeds one DuplicateClickFilter five events in time order, so that the answer to each call
 * depends on what the calls before it have left in the filter.
 */
using System.Numerics;

namespace Cinderlot.Engine.Tests;

public sealed class DuplicateClickFilterTests
{
    [Theory]
    [InlineData(50, 1, true)]
    [InlineData(50, 24, true)]
    [InlineData(50, 40, false)] // Not ignored, because a player can click again after 40 ms
    [InlineData(51, 1, false)]
    public void A_second_click_within_25_ms_at_the_same_position_is_ignored(float x, int milliseconds, bool isDuplicate)
    {
        var filter = new DuplicateClickFilter();
        Vector2 first = new(50, 50), second = new(x, 50);
        Assert.False(filter.IsDuplicate(isPress: true, first, TimeSpan.Zero));
        Assert.False(filter.IsDuplicate(isPress: false, first, TimeSpan.FromMilliseconds(10)));

        // Time counts from the release at 10 ms, not from the first press: with 24, this press
        // comes at 34 ms and is still ignored.
        Assert.Equal(isDuplicate, filter.IsDuplicate(isPress: true, second, TimeSpan.FromMilliseconds(10 + milliseconds)));
        Assert.Equal(isDuplicate, filter.IsDuplicate(isPress: false, second, TimeSpan.FromMilliseconds(11 + milliseconds)));
        Assert.False(filter.IsDuplicate(isPress: true, second, TimeSpan.FromMilliseconds(200)));
    }
}
