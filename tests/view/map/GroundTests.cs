using Brassfold.Cinderlot;
using Brassfold.Cinderlot.Model.Map;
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

    [Fact]
    public void A_car_at_the_north_edge_stands_below_the_panels()
    {
        using TestClient game = MapVisit.To(MapVisit.Plains);
        var north = new Int2(4, game.Land().DrawParams.CellsCount.y - 2);

        game.Get<IMapModelInternal>().TeleportPlayer(north);
        game.Stage.RunFor(5);
        game.Stage.Picture("land-north");

        Assert.True(game.PointOf(north).Y < game.Stage.Views<FavouriteQuestView>().Single().ScreenPoint(y: 0).Y);
    }

    [Fact]
    public void The_land_stays_in_memory_for_a_fight_but_not_in_town()
    {
        using TestClient game = MapVisit.To(MapVisit.Plains);
        IReadOnlyList<GroundPictures.Piece> land = game.Get<GroundPictures>().Load($"Maps/{MapVisit.Plains}");
        var field = new Battlefield(game);
        field.Attack("squad_litter");
        Assert.DoesNotContain(land, IsFreed);

        field.Surrender();
        field.Leave();
        game.Settle();
        Assert.All(land, piece => Assert.True(IsFreed(piece)));

        static bool IsFreed(GroundPictures.Piece piece) => piece.Pixels.Handle == 0;
    }
}
