using Brassfold.Cinderlot.Tests.Records;

namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>Tests the comparison of client and server with records that a player does not reach in the first hour.</summary>
public sealed class AgreementTests
{
    [Fact]
    public void Every_saved_field_is_either_compared_between_client_and_server_or_explicitly_excluded()
    {
        using var host = new TestHost();

        string[] forgotten = [.. new ServerRecord(host.AddClient()).FindForgottenFields()];
        Assert.True(forgotten.Length == 0, $"tests/client_support/agreement/ has no line for {string.Join(", ", forgotten)}");
    }

    [Fact]
    public void The_client_has_the_same_data_as_the_server_after_loading_a_save_in_which_every_field_is_filled()
    {
        using var host = new TestHost(TestWorld.Authored);
        SavedPlayer record = FullRecord.Create(host.Stuff, host.Clock);

        // Removes an offer that costs items instead of money. The game tables contain no such offers, and the shop cannot show them.
        record.Shop.SoftCommonStock.Offers.RemoveAt(0);

        host.AddClient().LogIn(record).AssertSameAfterLogin();
    }

    [Fact]
    public void An_unsupported_offer_in_a_save_is_hidden_in_the_shop_and_does_not_prevent_the_login()
    {
        using var host = new TestHost(TestWorld.Authored);
        SavedPlayer record = FullRecord.Create(host.Stuff, host.Clock);

        TestClient game = host.AddClient().LogIn(record);

        Assert.Equal(record.Shop.SoftCommonStock.Offers.Count - 1, game.TownShop.SoftCommonOffers.Count);
    }
}
