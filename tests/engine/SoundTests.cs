using Cinderlot.Engine.Audio;

namespace Cinderlot.Engine.Tests;

public sealed class SoundTests
{
    private const float Level = 0.2f;

    private static readonly string Folder = Path.Combine(ContentLibrary.GameFolder, "sound");
    private static readonly SoundEvents Events = new(File.ReadAllLines(Path.Combine(Folder, "events.txt")));

    private readonly List<string> opened = [];
    private readonly Mixer mixer;

    // Music plays only on the left and effects only on the right. Each sound has a constant level, so a single sample shows its volume.
    public SoundTests() => mixer = new Mixer(Events, (file, loops) =>
    {
        opened.Add(file);
        bool isMusic = file.StartsWith("music");
        return new Steady(isMusic ? (Level, 0) : (0, Level), loops ? int.MaxValue : Mixer.Rate * (isMusic ? 2 : 1));
    }, new Random(1));

    [Theory]
    [InlineData("play_music_downtown 1", 1, 0)]
    [InlineData("play_music_downtown 1 play_music_downtown 0.5", 1, 0)]
    [InlineData("play_music_downtown 1 play_music_expedition 0.3", 0.75, 0)]
    [InlineData("play_music_downtown 1 play_music_combat 0.2", 1.5, 0)]
    [InlineData("play_music_combat 1 play_music_victory 0.5", 1, 0)]
    [InlineData("play_music_combat 1 play_music_victory 3", 0, 0)]
    [InlineData("play_music_victory play_music_downtown 0.9", 1, 0)]
    [InlineData("play_music_victory play_music_downtown 1.5", 2, 0)]
    [InlineData("play_music_victory play_music_combat 0.5", 1, 0)]
    [InlineData("play_music_combat 1 play_downtown_bar_hiring play_downtown_building_enter 0.2", 0.56, 2)]
    [InlineData("play_music_combat 1 play_downtown_bar_hiring 1.7", 1, 0)]
    [InlineData("play_car_loop_expedition_idle 1 play_car_loop_expedition_drive 2", 0, 1)]
    [InlineData("play_car_loop_expedition_idle 1 stop_car_loop 0.2", 0, 0.35)]
    [InlineData("play_downtown_building_enter play_downtown_building_enter 0.1", 0, 1)]
    [InlineData("play_downtown_bar_hiring 0.1 play_downtown_bar_promote 0.1", 0, 1)]
    [InlineData("music_volume=50 sfx_volume=0 play_music_combat play_downtown_button_onclick_fail 0.1", 0.25, 0)]
    [InlineData("no_such_event 0.1", 0, 0)]
    public void A_sound_event_can_start_or_replace_or_lower_other_sounds(string script, double music, double effects)
    {
        (float left, float right) = Play(script);

        Assert.Equal(music, left / Level, tolerance: 0.02);
        Assert.Equal(effects, right / Level, tolerance: 0.02);
    }

    [Fact]
    public void The_same_variation_of_a_sound_never_plays_twice_in_a_row()
    {
        for (int i = 0; i < 30; i++) Play("play_combat_FX-Unknown 0.1");

        Assert.Equal(4, opened.Distinct().Count());
        Assert.DoesNotContain(opened.Zip(opened.Skip(1)), pair => pair.First == pair.Second);
    }

    [Theory]
    [InlineData("play_music_combat", "music_battle.ogg")]
    [InlineData("play_music_victory", "music_victory.ogg")]
    public void Music_that_was_started_while_the_sound_was_muted_can_be_heard_after_unmuting(string started, string file)
    {
        Play("play_music_downtown 1");
        mixer.Mute(true);
        Assert.Equal((0, 0), Play($"play_downtown_bar_hiring {started} 0.3"));
        Assert.True(mixer.IsSilent);

        mixer.Mute(false);
        Assert.Equal((Level, 0), Play("0.6"));
        Assert.Equal(file, opened[^1]);
    }

    [Theory]
    [InlineData("play_music_downtown 3 play_music_expedition 3")]
    [InlineData("play_music_expedition 3 play_music_combat 3")]
    [InlineData("play_music_combat 3 play_music_victory 0.3 play_music_expedition 7")]
    [InlineData("play_music_combat 3 play_music_defeat 0.3 play_music_downtown 9")]
    public void Music_changes_to_another_track_without_a_pause(string script)
    {
        using var real = new Mixer(Events, (file, loops) => new VorbisSource(Path.Combine(Folder, file), loops), new Random(1));
        List<float> loudest = [];
        Play(real, script, block => loudest.Add(block.Max()));

        const int Blocks = 30; // 0.3 seconds, which is longer than the pauses within the music
        Assert.All(
            Enumerable.Range(0, loudest.Count - Blocks), i => Assert.True(loudest.Skip(i).Take(Blocks).Max() > 0.03, $"{i / 100f} s"));
    }

    [Fact]
    public void The_total_volume_of_many_simultaneous_sounds_is_limited()
    {
        (_, float right) = Play("play_combat_a_gun play_combat_a_saw play_combat_a_gas play_combat_a_fire play_downtown_bar_hiring 0.1");
        Assert.Equal(0.891, right, tolerance: 0.001);
    }

    [Fact]
    public void A_damaged_sound_file_does_not_silence_other_sounds()
    {
        using var mixer = new Mixer(
            Events, (file, _) => file.StartsWith("music") ? new Steady((Level, 0), int.MaxValue) : new Damaged(), new Random(1));
        float left = 0;
        Play(mixer, "play_music_downtown 1 play_downtown_building_enter", _ => { });
        Assert.Throws<InvalidDataException>(() => Play(mixer, "0.01", _ => { }));
        Play(mixer, "1", block => left = block[^2]);

        Assert.Equal(Level, left);
    }

    [Fact]
    public void Music_starts_after_another_program_has_unlocked_its_file()
    {
        bool isLocked = true;
        using var mixer = new Mixer(
            Events, (_, _) => isLocked ? throw new IOException() : new Steady((Level, 0), int.MaxValue), new Random(1));
        float left = 0;
        Assert.Throws<IOException>(() => Play(mixer, "play_music_downtown 0.01", _ => { }));
        isLocked = false;
        Play(mixer, "1.5", block => left = block[^2]);

        Assert.Equal(Level, left);
    }

    [Fact]
    public void Every_sound_file_can_be_decoded()
    {
        Assert.All(Events.All.SelectMany(each => each.Files).Distinct(), file =>
        {
            using var source = new VorbisSource(Path.Combine(Folder, file), loops: false);
            Assert.True(source.TryRead(out _, out _));
        });
    }

    [Fact]
    public void A_sound_repeats_without_a_gap_even_if_its_file_can_no_longer_be_opened()
    {
        string file = Path.GetTempFileName();
        File.Copy(Path.Combine(Folder, "car_loop_expedition_idle.ogg"), file, overwrite: true);
        using VorbisSource once = new(file, loops: false), again = new(file, loops: true);
        if (!OperatingSystem.IsWindows()) File.Delete(file); // Windows does not delete open files
        List<float> round = [];
        while (once.TryRead(out float sample, out _)) round.Add(sample);

        Assert.Equal(
            [.. round, .. round], Enumerable.Range(0, round.Count * 2).Select(i => again.TryRead(out float sample, out _) ? sample : 9));
    }

    /// <summary>Runs a script of event names, parameters ("name=value") and times in seconds. Returns the last sample.</summary>
    private (float Left, float Right) Play(string script)
    {
        float[] last = [];
        Play(mixer, script, block => last = block);
        return (last[^2], last[^1]);
    }

    private static void Play(Mixer mixer, string script, Action<float[]> listen)
    {
        foreach (string step in script.Split(' '))
        {
            if (step.Split('=') is [var name, var value]) mixer.SetParameter(name, int.Parse(value));
            else if (!char.IsDigit(step[0])) mixer.PostEvent(step, null);
            else
            {
                for (int i = 0; i < MathF.Round(Layouts.ValueParser.Number(step) * 100); i++)
                {
                    var block = new float[2 * Mixer.Rate / 100];
                    mixer.Render(block);
                    listen(block);
                }
            }
        }
    }

    private sealed class Damaged : ISoundSource
    {
        public long Length => Mixer.Rate;

        public bool TryRead(out float left, out float right) => throw new InvalidDataException("damaged");

        public void Dispose() { }
    }

    private sealed class Steady((float, float) level, int samples) : ISoundSource
    {
        public long Length { get; } = samples;

        public bool TryRead(out float left, out float right)
        {
            (left, right) = level;
            return samples-- > 0;
        }

        public void Dispose() { }
    }
}
