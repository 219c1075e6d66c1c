using Brassfold.Cinderlot.Lib.Storage.Maps;
using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Tutorial;
using Brassfold.Cinderlot.ViewModel.Currencies;
using Brassfold.Cinderlot.ViewModel.Tutorial;
using Brassfold.Common.ViewModel;

namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>
/// Tests the connections between view-models, windows and tutorials. A mistake there compiles and affects only a single screen.
/// </summary>
public sealed class WiringTests : IDisposable
{
    private readonly TestClient game = TestClient.Play(seed => seed.Veteran());

    private IReadOnlyList<ITutorialProviderViewModel> Providers => game.Get<IReadOnlyList<ITutorialProviderViewModel>>();

    [Fact]
    public void Every_view_model_of_a_window_is_registered_exactly_once()
    {
        Type[] written =
            [.. typeof(IViewModel).Assembly.GetTypes().Where(type => !type.IsAbstract && StateViews.StateFollowedBy(type) is not null)];

        Assert.NotEmpty(written);
        Assert.DoesNotContain(written, type => CountBindings(type) != 1);
    }

    [Fact]
    public void Hospital_and_shop_have_their_own_counters_for_flying_currencies_in_addition_to_the_one_on_the_main_screen()
    {
        Assert.Same(game.Get<IFlyingCurrenciesViewModel>(), game.Get<IFlyingCurrenciesSender>());
        Assert.Equal(
            ["MainscreenHeaderCurrenciesPanelViewModel", "HospitalViewModel", "ShopViewModel"],
            game.Get<IReadOnlyList<IFlyingCurrencyRecieverInternal>>().Select(each => each.GetType().Name));
    }

    [Fact]
    public void Every_window_with_a_tutorial_can_show_the_tutorial_overlay() => Assert.All(Providers, provider =>
    {
        Type[] windows =
        [
            .. typeof(ITutorialState).Assembly.GetTypes()
                .Where(type => !type.IsAbstract && type.IsAssignableTo(StateViews.StateFollowedBy(provider.GetType()))),
        ];
        Assert.NotEmpty(windows);
        Assert.DoesNotContain(windows, window => !window.IsAssignableTo(typeof(ITutorialState)));
    });

    [Fact]
    public void Every_tutorial_stage_has_its_own_flag_in_a_view_model()
    {
        ILookup<TutorialEnum, TutorialStage> tutorials = game.Host.Stuff.Get<TutorialStagesStuff>()
            .ToLookup(row => row.Type, row => new TutorialStage(row.Stage, row.Id, row.MessageKey, row.IconId, row.SaveRequired));

        Assert.All(tutorials, tutorial =>
        {
            // Gives the player this tutorial, because some tutorials have two variants. Their provider returns the second variant only if
            // the player has it.
            game.Get<ITutorialModelInternal>().SetInfos([new(tutorial.Key, default, tutorial, currentStage: 1)], []);
            StageFlag[] flags = [.. Providers.Where(provider => provider.Tutorial == tutorial.Key).SelectMany(provider => provider.Flags)];

            Assert.DoesNotContain(tutorial, stage => !flags.Any(flag => flag.IsFor(stage)));
            Assert.DoesNotContain(flags, flag => tutorial.Count(flag.IsFor) > 1);
        });
    }

    public void Dispose() => game.Dispose();

    private int CountBindings(Type type) =>
        type.GetInterfaces().Where(contract => contract.Assembly == type.Assembly).Append(type)
            .SelectMany(contract => (IEnumerable<object>)game.Stage.Container.Resolve(contract.MakeArrayType()))
            .Where(bound => bound.GetType() == type)
            .Distinct()
            .Count();
}
