namespace Cinderlot.Engine.Tests;

public sealed class ContainerTests
{
    [Theory]
    [InlineData(typeof(IMachine))]
    [InlineData(typeof(IState))]
    [InlineData(typeof(Model))]
    public void Objects_that_depend_on_each_other_can_be_created_if_they_use_inject_methods(Type first)
    {
        using var container = new Container(Installer.Of(game =>
        {
            game.Bind<IMachine, Machine>();
            game.Bind<State>().AsAllContracts();
            game.Bind<Model>().AsSelf();
        }));

        if (first == typeof(IMachine)) container.Resolve<IMachine>();
        else if (first == typeof(IState)) container.Resolve<IState>();
        else container.Resolve<Model>();

        var machine = (Machine)container.Resolve<IMachine>();
        Assert.Same(container.Resolve<IState>(), Assert.Single(machine.States));
        Assert.Same(machine, ((State)machine.States[0]).Model.Machine);
    }

    [Fact]
    public void A_constructor_gets_only_services_whose_inject_methods_have_already_run()
    {
        using var container = new Container(Installer.Of(game =>
        {
            game.Bind<Reader>().AsSelf().WithArgument("title", "diary");
            game.Bind<Derived>().AsSelf();
        }));

        Assert.Equal("diary: base derived", container.Resolve<Reader>().Seen);
    }

    [Fact]
    public void The_error_for_constructors_that_depend_on_each_other_names_all_of_them()
    {
        using var container = new Container(Installer.Of(game =>
        {
            game.Bind<Hen>().AsSelf();
            game.Bind<Egg>().AsSelf();
        }));

        Assert.Contains("Hen -> Egg -> Hen", Assert.ThrowsAny<Exception>(container.Resolve<Hen>).ToString());
    }

    [Theory]
    [InlineData(true, "built tick disposed")]
    [InlineData(false, "built")]
    public void Only_a_service_that_is_bound_under_all_its_interfaces_is_updated_and_disposed_automatically(
        bool allContracts, string expected)
    {
        List<string> calls = [];
        using (var stage = new Stage())
        {
            stage.Start(null, Installer.Of(game =>
            {
                game.BindInstance(calls);
                Binding binding = game.Bind<Service>().AsSelf().AtStart();
                if (allContracts) binding.AsAllContracts();
            }));
            stage.RunFrames();
        }

        Assert.Equal(expected, string.Join(' ', calls));
    }

    private interface IMachine;

    private interface IState;

    private sealed class Machine : IMachine
    {
        public List<IState> States { get; } = [];

        [Inject]
        private void Create(IReadOnlyList<IState> states) => States.AddRange(states);
    }

    private sealed record Model(IMachine Machine);

    private sealed record State(Model Model) : IState;

    private class Base
    {
        public string Calls { get; protected set; } = "";

        [Inject]
        private void InitializeBase() => Calls += "base";
    }

    private sealed class Derived : Base
    {
        [Inject]
        public void Initialize() => Calls += " derived";
    }

    private sealed class Reader(Derived source, string title)
    {
        public string Seen { get; } = $"{title}: {source.Calls}";
    }

    private sealed record Hen(Egg Egg);

    private sealed record Egg(Hen Hen);

    private sealed class Service : ITickable, IDisposable
    {
        private readonly List<string> calls;

        public Service(List<string> calls) => (this.calls = calls).Add("built");

        public void Tick() => calls.Add("tick");

        public void Dispose() => calls.Add("disposed");
    }
}
