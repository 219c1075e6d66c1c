/*
 * Checks that the project's random numbers are reproducible and that the helpers built on them
 * choose as expected. System.Random is the reference for the raw numbers. Where a test needs a
 * certain outcome from a helper, Fixed replaces the generator and supplies a constant sample, so
 * the expected result can be worked out by hand.
 */
using Brassfold.Cinderlot.Lib.Model;

namespace Brassfold.Cinderlot.Tests.Shared;

public class RandomTests
{
    [Fact]
    public void Our_random_number_generator_returns_the_same_numbers_as_the_one_of_the_framework()
    {
        var chooser = new System.Random(7);
        // The absolute value of int.MinValue does not fit into an int, so this seed needs its own
        // case.
        int[] edges = [0, 1, -1, 161_803_398, 161_803_399, int.MaxValue, int.MinValue];

        // The further seeds come from the chooser while the loop runs, mixed with its draws for
        // the ranges. Its fixed seed still makes each run identical.
        foreach (int seed in edges.Concat(Enumerable.Range(0, 200).Select(_ => AnyInt())))
        {
            var ours = new Random(seed);
            var oracle = new System.Random(seed);
            for (int round = 0; round < 300; round++)
            {
                // About a quarter of these ranges are so wide that one random sample cannot cover them.
                int a = AnyInt();
                int b = AnyInt();
                // The shift by 0 to 31 bits gives bounds of very different sizes, including 0. The
                // range is sorted because Next rejects a minimum above the maximum, and the first
                // round uses the widest range possible.
                int bound = chooser.Next() >> chooser.Next(32);
                (int min, int max) = round == 0 ? (int.MinValue, int.MaxValue) : (Math.Min(a, b), Math.Max(a, b));

                // Both tuples make the same calls from left to right. If one call used up a
                // different amount of randomness, the following values would differ too.
                Assert.Equal(
                    (oracle.Next(), oracle.Next(bound), oracle.Next(min, max), oracle.Next(a, a), oracle.Next(0, 100), oracle.NextDouble()),
                    (ours.Next(), ours.Next(bound), ours.Next(min, max), ours.Next(a, a), ours.Next(0, 100), ours.NextDouble()));
            }
        }

        // The upper bound is exclusive, so int.MaxValue can only come from the edges above.
        int AnyInt() => chooser.Next(int.MinValue, int.MaxValue);
    }

    [Fact]
    public void A_copied_random_number_generator_continues_with_the_same_numbers()
    {
        var original = new SerializableRandom(42, 0);
        original.Next();
        original.Next(5, 5);
        // The rejected call does not count as a step, but the call with equal bounds above does.
        // That makes three steps.
        Assert.Throws<ArgumentOutOfRangeException>("minValue", () => original.Next(2, 1));
        original.Next(0, 100);

        ISerializableRandom copy = original.Clone();

        Assert.Equal(3, copy.Step);
        Assert.Equal(original.Next(), copy.Next());
    }

    [Fact]
    public void A_random_number_generator_with_a_negative_step_returns_the_first_number_of_its_seed()
    {
        var random = new SerializableRandom(42, -3);
        Assert.Equal((new Random(42).Next(), -2), (random.Next(), random.Step));
    }

    /// <summary>
    /// The weights add up to 4. A sample of 0.24 gives 0.96, which lies within the first weight. A
    /// sample of 0.25 gives exactly 1, which must pass over the item with weight 0 and select the
    /// last one.
    /// </summary>
    [Theory]
    [InlineData(0.0, 0)]
    [InlineData(0.24, 0)]
    [InlineData(0.25, 2)]
    [InlineData(0.99, 2)]
    public void A_weighted_random_choice_never_returns_an_item_with_a_weight_of_0(double sample, int picked)
    {
        int[] weights = [1, 0, 3];
        Assert.Equal(picked, Enumerable.Range(0, 3).GetRandomItemWithWeight(index => weights[index], new Fixed(sample)));
    }

    [Fact]
    public void A_random_choice_from_an_empty_collection_or_with_only_zero_weights_causes_an_exception()
    {
        var random = new Random(1);
        Assert.Equal(
            "Collection count and weights must be greater than 0",
            Assert.Throws<ArgumentException>(() => new[] { 0, 0 }.GetRandomItemWithWeight(weight => weight, random)).Message);
        Assert.Equal(
            "Cannot get random element in empty collection",
            Assert.Throws<ArgumentException>(() => Enumerable.Empty<int>().GetRandomValue(random)).Message);
    }

    [Fact]
    public void A_random_element_is_chosen_by_the_next_random_number_modulo_the_count() =>
        Assert.Equal(new System.Random(5).Next() % 1000, Enumerable.Range(0, 1000).GetRandomValue(new Random(5)));

    /// <summary>
    /// With a sample of 0, each swap is with the first element: 1234 becomes 4231, then 3241, then
    /// 2341.
    /// </summary>
    [Fact]
    public void Shuffle_swaps_the_elements_of_a_list_from_the_last_to_the_first() =>
        Assert.Equal([2, 3, 4, 1], new List<int> { 1, 2, 3, 4 }.Shuffle(new Fixed(0)));

    /// <summary>
    /// For 100 the range is 80 to 120, and a sample of 0.25 gives 90. A mercy of 0.5 removes the
    /// lower half, so a quarter of 100 to 120 gives 105. For -100 the range starts at -120, which
    /// gives -110. Results of 0.5 and -0.5 become 1 and -1.
    /// </summary>
    [Theory]
    [InlineData(100, 0, 0.25, 90)]
    [InlineData(100, 0.5, 0.25, 105)]
    [InlineData(-100, 0, 0.25, -110)]
    [InlineData(0.5, 0, 0.5, 1)]
    [InlineData(-0.5, 0, 0.5, -1)]
    [InlineData(0, 0, 0.5, 0)]
    public void A_random_stat_stays_within_its_limits_and_is_zero_only_if_the_original_is_zero(
        decimal value, decimal mercy, double sample, decimal expected) =>
        Assert.Equal(expected, RandomHelper.Randomize(value, new Fixed(sample), deviation: 0.2m, mercy));

    private sealed class Fixed(double sample) : Random
    {
        protected override double Sample() => sample;
    }
}
