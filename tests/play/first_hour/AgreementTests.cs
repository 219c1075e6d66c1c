using Brassfold.Cinderlot.Tests.Records;

namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>Tests the comparison of client and server with records that a player does not reach in the first hour.</summary>
public sealed class AgreementTests
{
    [Fact]
    public void The_comparison_of_client_and_server_covers_every_saved_field_or_excludes_it_explicitly()
    {
        using var host = new TestHost();

        string[] forgotten = [.. new ServerRecord(host.AddClient()).FindForgottenFields()];
        Assert.True(forgotten.Length == 0, $"tests/client_support/agreement/ has no line for {string.Join(", ", forgotten)}");
    }

    [Fact]
    public void A_player_who_owns_everything_has_the_same_data_on_client_and_server()
    {
        using var host = new TestHost(TestWorld.Authored);
        SavedPlayer record = FullRecord.Create(host.Stuff, host.Clock);

        // Removes an invented offer of the record, which trades several items. No table contains such offers, and the shop cannot show
        // them.
        record.Shop.SoftCommonStock.Offers.RemoveAt(0);

        host.AddClient().LogIn(record).AssertSameAfterLogin();
    }

    [Fact]
    public void An_offer_that_the_shop_cannot_show_does_not_prevent_a_login()
    {
        using var host = new TestHost(TestWorld.Authored);
        SavedPlayer record = FullRecord.Create(host.Stuff, host.Clock);

        TestClient game = host.AddClient().LogIn(record);

        Assert.Equal(record.Shop.SoftCommonStock.Offers.Count - 1, game.TownShop.SoftCommonOffers.Count);
    }
}
