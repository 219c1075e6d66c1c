using System.Numerics;

namespace Cinderlot.Engine.Tests;

public sealed class ClickEchoTests
{
    [Theory]
    [InlineData(50, 1, true)]
    [InlineData(50, 24, true)]
    [InlineData(50, 40, false)] // A fast, but real double click
    [InlineData(51, 1, false)]
    public void A_second_click_within_25_ms_at_the_same_position_is_ignored(float x, int milliseconds, bool isEcho)
    {
        var echo = new ClickEcho();
        Vector2 first = new(50, 50), second = new(x, 50);
        Assert.False(echo.Hears(isPress: true, first, TimeSpan.Zero));
        Assert.False(echo.Hears(isPress: false, first, TimeSpan.FromMilliseconds(10)));

        Assert.Equal(isEcho, echo.Hears(isPress: true, second, TimeSpan.FromMilliseconds(10 + milliseconds)));
        Assert.Equal(isEcho, echo.Hears(isPress: false, second, TimeSpan.FromMilliseconds(11 + milliseconds)));
        Assert.False(echo.Hears(isPress: true, second, TimeSpan.FromMilliseconds(200)));
    }
}
