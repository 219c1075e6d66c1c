namespace Brassfold.Cinderlot.Tests.Rules.Data;

public sealed class ABTestingTests
{
    private readonly Random random = new(7);

    [Fact]
    public async Task A_player_joins_the_test_group_with_the_highest_product_of_weight_and_random_number()
    {
        Stuff stuff = await new SampleTables().LoadAsync();
        ABTesting[] players = [.. Enumerable.Range(0, 4000).Select(_ => ABTestingFactory.Create(stuff, random))];
        Array.ForEach(players, player => player.Init(newUser: true));

        Assert.InRange(players.Count(player => player.Ftue1.IsTutorialFtueNew), 900, 1100);
        Assert.All(players, player => Assert.Equal(TutorialFtue.new_ftue_with_shading, player.Ftue2.GetTutorialFtue2()));
        Assert.Equal(("tutorial_ftue_3", "10k_balance"), (players[0].Ftue3.BalanceSuffix, players[0].Balance10k.BalanceSuffix));
    }

    [Fact]
    public async Task An_existing_player_keeps_his_test_groups_and_is_not_assigned_to_new_AB_tests()
    {
        Stuff stuff = await new SampleTables().LoadAsync();
        ABTesting player = ABTestingFactory.Create([new("ftue_4", "test_tutor_new_early_offer")], stuff, random);

        player.Init(newUser: false);
        player.Ftue1.SetNewVariant();

        Assert.True(player.Ftue4 is { IsNewOffers: true, IsNewTutorial: true });
        Assert.Null(player.Balance10k.BalanceSuffix);
        Assert.Equal(
            ["tutorial_ftue_new", "irrelevant", "irrelevant", "test_tutor_new_early_offer", "irrelevant"],
            ABTestingFactory.GetSave(player).Select(saved => saved.GroupID));
        Assert.Equal(["tutorial_ftue", "10k_balance"], player.GetActiveVariants().Select(variant => variant.TestingID));
    }

    [Theory]
    [InlineData("ftue_9", "default", "AB-testing 'ftue_9' not found")]
    [InlineData("10k_balance", "gone", "Group 'gone' not found in AB-testing '10k_balance'")]
    [InlineData("ftue_4", "default", "AB-testing 'ftue_4' group already exists")]
    public async Task A_saved_AB_test_group_that_is_unknown_or_duplicate_is_rejected(string test, string group, string message)
    {
        Stuff stuff = await new SampleTables().LoadAsync();

        Action load = () => ABTestingFactory.Create([new("ftue_4", "default"), new(test, group)], stuff, random);

        Assert.Equal(message, Assert.Throws<InvalidOperationException>(load).Message);
    }
}
