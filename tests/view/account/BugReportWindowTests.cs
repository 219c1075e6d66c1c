/*
 * Opens the bug report window and the testers' panel alone, each with a substitute for the
 * view-model instead of a real one. A test sets the substitute's observable items, opens the
 * layout through TestWindow, and acts on the stage with clicks, typing and drags. It then checks
 * which calls reached the view-model and what the window shows. A changed item becomes visible
 * only after the stage has run some frames.
 */
using System.Numerics;
using NSubstitute;

namespace Cinderlot.Client.View.Tests.Account;

public sealed class BugReportWindowTests
{
    [Fact]
    public void A_bug_report_can_be_sent_only_after_all_of_its_fields_are_filled_in_correctly()
    {
        ModelItem<bool> yes = new(true), complete = new(false);
        var report = Substitute.For<IBugReportViewModel>();
        report.IsActive.Returns(yes);
        report.IsInteractive.Returns(yes);
        report.IsSendInteractive.Returns(complete);
        report.Status.Returns(new ModelItem<ReportStatus>(ReportStatus.EmailIsInvalid));
        // The items must be in place before this line, because the window is opened inside the
        // constructor.
        using var test = new TestWindow("BugReportWindow", bind => bind.BindInstance(report));

        test.Stage.Click(test.Stage.Views<InputField>().First());
        test.Stage.Type("late.lamp@");
        // The report is still incomplete, so this tap must have no effect. Received(1) at the end
        // counts both taps and fails if this one also sends.
        test.Stage.Tap("settings_bugreport_button_send");
        complete.Set(true);
        test.Stage.RunFrames();
        test.Stage.Tap("settings_bugreport_button_send");

        report.Received().SetEmail("late.lamp@");
        report.Received(1).SendLogs();
    }

    [Fact]
    public void One_click_in_the_panel_for_testers_sends_the_log_and_hides_the_button()
    {
        var status = new ModelItem<ReportStatus>(ReportStatus.EmailIsEmpty);
        var report = Substitute.For<IBugReportViewModel>();
        report.Status.Returns(status);
        // Imitates the reaction of a real model: the call changes the status, and the panel must
        // respond to that change.
        report.When(model => model.SendLogsForce()).Do(_ => status.Set(ReportStatus.SendingLogs));
        using var test = new TestWindow("TesterPanel", bind => bind.BindInstance(report));
        test.Stage.RunFrames();

        // The user can drag the panel to another position, even if the drag starts on the panel's button. Such a drag does not press the
        // button.
        Button send = test.Stage.Views<Button>().Single();
        Vector2 position = send.ScreenPoint();
        Vector2 distance = new(200, -300);
        test.Stage.Drag(position, position + distance);
        // The button must move by exactly the distance of the drag, which shows that the panel
        // follows the pointer.
        Assert.Equal(0, Vector2.Distance(position + distance, send.ScreenPoint()), tolerance: 0.01f);
        report.DidNotReceive().SendLogsForce();

        test.Stage.Click(test.Stage.Views<Button>().Single());
        test.Stage.RunFrames(2);

        report.Received(1).SendLogsForce();
        // The list is compared as a whole, so a remaining button label would make the test fail.
        Assert.Equal(["ReportTool", "Status: Sending logs..."], test.Stage.Texts());
    }

    [Fact]
    public void The_font_size_and_line_height_in_the_panel_for_testers_depend_on_the_height_of_the_screen()
    {
        var report = Substitute.For<IBugReportViewModel>();
        report.Status.Returns(new ModelItem<ReportStatus>(ReportStatus.EmailIsEmpty));
        using var test = new TestWindow("TesterPanel", bind => bind.BindInstance(report));
        RectTransform panel = test.Stage.Views<ReportTool>().Single().RectTransform;
        TextLabel title = test.Stage.Labels().First();
        test.Stage.Picture("tester-panel");
        // Read before the resize, because the label object stays the same and only its size
        // changes.
        float before = title.FontSize;

        test.Stage.Display.Resize(540, 1600);
        test.Stage.Picture("tester-panel-high");

        // A row takes 1.75% of the parent's height, and the font takes three quarters of the row,
        // rounded down. A parent of height 1000 gives rows of 17.5 and a font size of 13.
        float lineHeight = panel.Parent!.RectTransform.Rect.Height * 0.0175f;
        Assert.Equal(MathF.Floor(lineHeight * 0.75f), title.FontSize);
        Assert.True(title.FontSize > before);
        Assert.All(panel.Children, row => Assert.Equal(lineHeight, row.RectTransform.Rect.Height, tolerance: 0.01f));
    }
}
