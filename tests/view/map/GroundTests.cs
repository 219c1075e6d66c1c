using Brassfold.Cinderlot;
using Brassfold.Cinderlot.View.Map;

namespace Cinderlot.Client.View.Tests.Map;

public sealed class GroundTests
{
    [Theory]
    [InlineData("location_craterlake")]
    [InlineData("location_greatplains")]
    [InlineData("location_iron_wood")]
    [InlineData("location_militarybase_1")]
    [InlineData("location_militarybase_2")]
    [InlineData("location_militarybase_3")]
    [InlineData("location_militarybase_4")]
    [InlineData("location_zapchurch")]
    public void The_first_frame_shows_the_whole_land(string place)
    {
        using TestClient game = MapVisit.To(place);
        game.Stage.Picture($"land-{place}");
        Int2 chunks = game.Land().DrawParams.ChunksCount;
        Assert.True(game.Stage.Views<GroundView>().Single().GetAllInChildren<SpriteRenderer>().Count > chunks.x * chunks.y);
    }
}
