namespace Brassfold.Cinderlot.View;

/// <summary>Shows the weather in one scene. The weather can change each time the scene becomes visible.</summary>
public sealed class WeatherController : Behaviour
{
    private const string Overheat = "WEATHER_OVERHEAT";

    private SceneObject windyW = null!;
    private SceneObject sunnyW = null!;

    /// <summary>The scrolling town, or null on the map. Its position is available to shaders, but none of them uses it.</summary>
    private Transform? town = null;

    private Weather weather = null!;

    [Inject]
    public void Initialize(Weather weather) => this.weather = weather;

    protected override void OnShown()
    {
        weather.Update();
        windyW.SetActive(weather.IsWindy);
        sunnyW.SetActive(weather.IsSunny);
        Shader.Globals.SetKeyword(Overheat, weather.IsSunny);
    }

    protected override void OnFrame()
    {
        if (weather.IsSunny && town is not null) Shader.Globals.SetFloat("_DOWNTOWN_SCROLL", town.LocalPosition.X);
    }

    protected override void OnHidden() => Shader.Globals.SetKeyword(Overheat, false);
}
