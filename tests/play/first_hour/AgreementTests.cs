using Brassfold.Cinderlot.Tests.Records;

namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>The comparison of client and server with which the first hour ends, where one hour does not reach.</summary>
public sealed class AgreementTests
{
    [Fact]
    public void No_field_of_the_record_is_left_out_without_a_reason()
    {
        using var host = new TestHost();

        string[] forgotten = [.. new ServerRecord(host.AddClient()).FindForgottenFields()];
        Assert.True(forgotten.Length == 0, $"tests/client_support/agreement/ has no line for {string.Join(", ", forgotten)}");
    }

    [Fact]
    public void A_veteran_who_has_one_of_everything_is_known_as_he_was_saved()
    {
        using var host = new TestHost(TestWorld.Authored);
        SavedPlayer record = Veteran.Record(host.Stuff, host.Clock);

        // His first offer is made up to fill the record: a barter of several goods, which no table gives and no shelf can show.
        record.Shop.SoftCommonStock.Offers.RemoveAt(0);

        host.AddClient().LogIn(record).AssertSameAfterLogin();
    }

    [Fact]
    public void An_offer_for_goods_is_left_off_the_shelf_and_the_town_opens()
    {
        using var host = new TestHost(TestWorld.Authored);
        SavedPlayer record = Veteran.Record(host.Stuff, host.Clock);

        TestClient game = host.AddClient().LogIn(record);

        Assert.Equal(record.Shop.SoftCommonStock.Offers.Count - 1, game.TownShop.SoftCommonOffers.Count);
    }
}
