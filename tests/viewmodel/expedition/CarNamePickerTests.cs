using Brassfold.Cinderlot.ViewModel.Expedition;

namespace Brassfold.Cinderlot.Tests.ViewModel.Expedition;

public sealed class CarNamePickerTests
{
    [Fact]
    public void No_name_comes_twice_before_all_have_come_and_then_the_names_go_on()
    {
        var picker = new CarNamePicker();

        (string, string)[] names = [.. Enumerable.Range(0, 7).Select(_ => picker.Draw(["old", "red"], ["mule", "tin", "pram"]))];

        Assert.Equal(6, names[..6].Distinct().Count());
        Assert.Contains(names[6], names[..6]);
    }
}
