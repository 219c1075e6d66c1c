namespace Brassfold.Cinderlot.View.Downtown;

/// <summary>Lets the weather change while the player is looking elsewhere: from calm to wind or heat, and back.</summary>
public sealed class WeatherController : Behaviour
{
    private const string Overheat = "WEATHER_OVERHEAT";
    private const float ShortestSpell = 90;

    private SceneObject windyW = null!;
    private SceneObject sunnyW = null!;
    private Transform town = null!;
    private Weather weather = Weather.Normal;
    private float? changedAt;

    private enum Weather
    {
        Windy,
        Normal,
        Sunny,
    }

    protected override void OnShown()
    {
        changedAt ??= Time.Now;
        if (Time.Now - changedAt > ShortestSpell && Chance.Range(0, 3) != 0)
        {
            weather = weather != Weather.Normal ? Weather.Normal : Chance.Value < 0.5f ? Weather.Windy : Weather.Sunny;
            changedAt = Time.Now;
        }

        windyW.SetActive(weather == Weather.Windy);
        sunnyW.SetActive(weather == Weather.Sunny);
        Shader.Globals.SetKeyword(Overheat, weather == Weather.Sunny);
    }

    protected override void OnFrame()
    {
        if (weather == Weather.Sunny) Shader.Globals.SetFloat("_DOWNTOWN_SCROLL", town.LocalPosition.X);
    }

    protected override void OnHidden() => Shader.Globals.SetKeyword(Overheat, false);
}
