using System.Globalization;
using Brassfold.Cinderlot.Model.Fsm.Manor;
using Brassfold.Cinderlot.Model.Manor;
using NSubstitute;

namespace Cinderlot.Client.Model.Tests.Manor;

public sealed class SpeedUpQuestionTests
{
    [Theory]
    [InlineData(0.25f, "25%, 60 min")]
    [InlineData(0.3f, "30%, 60 min")]
    [InlineData(0.125f, "12.5%, 60 min")]
    public void The_question_before_a_production_boost_shows_the_boost_as_an_exact_percentage(float amount, string expected)
    {
        IManorModel manor = Substitute.For<IManorModel>();
        manor.AdsSpeedUpAmount.Returns(amount);
        manor.AdsSpeedUpTime.Returns(60);
        var message = new MessageInfo();

        new SpeedUpManorConfirmationDialogueState(message, manor).OnEnter(null);

        Assert.Equal(expected, string.Format(CultureInfo.InvariantCulture, "{0}%, {1} min", message.ArgsForText!));
    }
}
