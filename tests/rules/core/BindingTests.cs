using Zelkor.Proto.Data;
using static Zelkor.Proto.Data.PlayerServiceType;

namespace Brassfold.Cinderlot.Tests.Rules.Core;

public sealed class BindingTests
{
    [Fact]
    public async Task Only_the_first_linked_Facebook_account_gives_a_reward()
    {
        Game game = await Game.StartAsync();

        Assert.Equal(-1, (await BindAsync(game, ServiceTypeGoogleplay, "g")).RewardIndex);
        Assert.Equal(0, (await BindAsync(game, ServiceTypeFacebook, "f")).RewardIndex);
        var unbound = await game.CallAsync(Calls.UnbindService, new Msg.BindServiceRequest());
        await game.LoginAsync();
        Msg.BindServiceResponse again = await BindAsync(game, ServiceTypeFacebook, "f");

        Assert.Equal([(int)ServiceTypeGoogleplay], unbound.ServiceAccountBindings);
        Assert.Equal([(int)ServiceTypeGoogleplay], game.Snapshot.ServiceAccountBindings);
        Assert.Equal((true, -1, 2), (again.Success, again.RewardIndex, again.ServiceAccountBindings.Count));
        Assert.Equal((50, 5000), (game.Balance(CurrencyEnum.Hard), game.Balance(CurrencyEnum.Exp)));
    }

    [Fact]
    public async Task An_account_that_was_linked_before_the_first_login_is_rewarded_at_the_first_login_and_not_again()
    {
        Game game = Game.Register();
        await game.ConnectAsync();
        Assert.Equal(-1, (await BindAsync(game, ServiceTypeFacebook, "f")).RewardIndex);

        await game.LoginAsync();
        await game.LoginAgainAsync();

        Assert.Equal((50, 5000), (game.Balance(CurrencyEnum.Hard), game.Balance(CurrencyEnum.Exp)));
    }

    [Theory]
    [InlineData("", BindSocialFailureReason.VerificationFailed)]
    [InlineData("theirs", BindSocialFailureReason.BoundToAnotherAccount)]
    [InlineData("second", BindSocialFailureReason.AnotherAccountAlreadyBound)]
    public async Task If_an_account_cannot_be_linked_the_response_contains_the_reason(string token, BindSocialFailureReason reason)
    {
        Game game = await Game.StartAsync();
        await BindAsync(await game.JoinAsync("Other"), ServiceTypeFacebook, "theirs");
        await BindAsync(game, ServiceTypeFacebook, "mine");

        Msg.BindServiceResponse response = await BindAsync(game, ServiceTypeFacebook, token);

        Assert.Equal((false, (int)reason, -1), (response.Success, response.FailureReason, response.RewardIndex));
    }

    [Fact]
    public async Task Unlinking_an_account_that_is_not_linked_causes_no_error()
    {
        Game game = await Game.StartAsync();

        Assert.True((await game.CallAsync(Calls.UnbindService, new Msg.BindServiceRequest())).Success);
    }

    private static Task<Msg.BindServiceResponse> BindAsync(Game game, PlayerServiceType service, string token) =>
        game.CallAsync(Calls.BindService, new Msg.BindServiceRequest((int)service, "", token, false));
}
