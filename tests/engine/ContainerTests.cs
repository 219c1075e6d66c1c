namespace Cinderlot.Engine.Tests;

public sealed class ContainerTests
{
    [Theory]
    [InlineData(typeof(IMachine))]
    [InlineData(typeof(IState))]
    [InlineData(typeof(Model))]
    public void Objects_can_need_each_other_through_inject_methods_in_any_order(Type first)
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
    public void A_constructor_gets_services_whose_inject_methods_have_run_with_the_base_class_first()
    {
        using var container = new Container(Installer.Of(game =>
        {
            game.Bind<Reader>().AsSelf().WithArgument("title", "diary");
            game.Bind<Derived>().AsSelf();
        }));

        Assert.Equal("diary: base derived", container.Resolve<Reader>().Seen);
    }

    [Fact]
    public void The_error_for_circular_constructors_names_all_of_them()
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
    public void Only_a_class_bound_under_all_contracts_is_ticked_and_disposed(bool allContracts, string expected)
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
