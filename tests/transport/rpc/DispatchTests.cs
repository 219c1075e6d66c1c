using Tarnel.Rpc;

namespace Tarnel.Tests;

public class DispatchTests
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task A_remote_method_is_found_by_its_key_and_its_result_is_awaited(bool compiled)
    {
        var scheme = new RemotingObjectScheme(RemotingInvocationRules.Default with { AllowLambdaExpressions = compiled }, typeof(Shop));
        async Task<(bool, object?)> Call(object key, object? argument = null)
        {
            ExecutionResponse response = await scheme.ExecuteAsync(new Shop(), new ExecutionRequest(argument is not null, argument, key));
            return (response.HasResult, response.Result);
        }

        Assert.Equal((true, "overridden"), await Call("Inherited"));
        Assert.Equal((true, 6), await Call(7, 5));
        Assert.Equal((false, null), await Call("other name"));
        await Assert.ThrowsAsync<FormatException>(() => Call("Fail"));
        foreach (string key in (string[])["7", "inherited", "Renamed", "ToString"])
        {
            var error = await Assert.ThrowsAsync<ArgumentException>(() => Call(key));
            Assert.Equal($"Method key `{key}` not found in type Shop", error.Message);
        }
    }

    [Fact]
    public void Private_methods_can_be_excluded_from_remote_calls()
    {
        var scheme = new RemotingObjectScheme(RemotingInvocationRules.Default with { AllowNonPublicMethods = false }, typeof(Shop));
        Assert.Equal(["Inherited"], scheme.Methods.Keys);
    }

    [Theory]
    [InlineData(typeof(Shop), false, true, "Async method ")]
    [InlineData(typeof(Stall), true, false, "Non void method Inherited not allowed in ")]
    [InlineData(typeof(AsyncVoid), true, true, "Async void methods not allowed: ")]
    [InlineData(typeof(Overloads), true, true, "An item with the same key")]
    public void A_class_with_methods_that_cannot_be_called_remotely_is_rejected(Type type, bool allowAsync, bool allowNonVoid, string error)
    {
        RemotingInvocationRules rules = RemotingInvocationRules.Default with { AllowAsync = allowAsync, AllowNonVoid = allowNonVoid };
        Assert.StartsWith(error, Assert.ThrowsAny<Exception>(() => new RemotingObjectScheme(rules, type)).Message);
    }

    private class Stall
    {
        [RemotingMethod]
        public virtual string Inherited() => "base";
    }

    private sealed class Shop : Stall
    {
        public override string Inherited() => "overridden";

        [RemotingMethod(7)]
        private async Task<int> Next(int value)
        {
            await Task.Yield();
            return value + 1;
        }

        [RemotingMethod("other name")]
        private Task Renamed() => Task.FromResult("not declared, so not sent");

        [RemotingMethod]
        private void Fail() => throw new FormatException();
    }

    private sealed class AsyncVoid
    {
        [RemotingMethod]
        public async void Run() => await Task.Yield();
    }

    private sealed class Overloads
    {
        [RemotingMethod]
        public int Run() => 0;

        [RemotingMethod]
        public int Run(int value) => value;
    }
}
