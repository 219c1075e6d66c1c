/*
 * Checks that the picker goes through all pairs of words before it repeats one: two times three
 * words give six names, so the seventh must be a repetition.
 */
using Brassfold.Cinderlot.ViewModel.Expedition;

namespace Brassfold.Cinderlot.Tests.ViewModel.Expedition;

public sealed class CarNamePickerTests
{
    [Fact]
    public void A_suggested_car_name_is_repeated_only_after_all_others_have_been_used()
    {
        var picker = new CarNamePicker();

        (string, string)[] names = [.. Enumerable.Range(0, 7).Select(_ => picker.Draw(["old", "red"], ["mule", "tin", "pram"]))];

        Assert.Equal(6, names[..6].Distinct().Count());
        Assert.Contains(names[6], names[..6]);
    }
}
