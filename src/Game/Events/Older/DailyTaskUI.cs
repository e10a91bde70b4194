/*
 * Shows the progress of the daily task and offers either a claim or an OK button. ShowDailyTask
 * takes the numbers from the account and passes them to SetDailyTask, which writes the texts and
 * leaves the buttons to SetTaskCompleted. ClaimReward hands the claim to DailyQuestBanner and,
 * when that calls back, returns to SetTaskCompleted to put OK in place of the claim button. The
 * panel then stays open until OK hides it.
 */
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The earlier town's one task of the day. What it brings now is the chest of the day.</summary>
public sealed class DailyTaskUI : Column
{
    readonly Label description, currentProgress, currentProgressTable;
    readonly Button buttonOK, buttonClaim;

    public DailyTaskUI()
    {
        Name = "older daily task";
        Dock = Dock.Centre;
        Width = 460;
        Padding = 24;
        Gap = 14;
        Align = Align.Centre;
        Back = Theme.Panel;
        Children =
        [
            new Label { Width = 400, Height = 60, Align = Align.Centre, Fits = true, Style = Theme.Body }.As(out description),
            new Label { Width = 400, Height = 34, Align = Align.Centre, Fits = true, Overflow = Overflow.Run, Style = Theme.Heading }.As(out currentProgress),
            new Label { Align = Align.Centre, Style = Theme.Number }.As(out currentProgressTable),
            new Button { Name = "ok", Key = "OK", MinSize = new(200, 56), Style = Theme.Quiet, Clicked = Close }.As(out buttonOK),
            new Button { Name = "claim", Key = "take", MinSize = new(200, 56), Style = Theme.Key, Clicked = ClaimReward }.As(out buttonClaim),
        ];
    }

    [Page("Older daily task")]
    static DailyTaskUI Example()
    {
        (AccountUserLoginData.Instance.taskProgress, AccountUserLoginData.Instance.taskMax) = (3, 3);
        var task = new DailyTaskUI();
        task.ShowDailyTask();
        return task;
    }

    /// <summary>
    /// Reads the account afresh at each call, but doesn't follow later changes while the panel is
    /// open.
    /// </summary>
    public void ShowDailyTask()
    {
        var account = AccountUserLoginData.Instance;
        SetDailyTask(account.taskProgress, account.taskMax, account.taskClaim);
        SetActive(true);
    }

    public void SetDailyTask(int progress, int most, bool isClaimed)
    {
        (description.Key, description.Values) = ("daily_deck_about", [most]);
        currentProgress.Text = currentProgressTable.Text = $"{progress} / {most}";
        // Has to come after the texts are written, because a completed task overwrites one of
        // them.
        SetTaskCompleted(progress == most, isClaimed);
    }

    public void SetTaskCompleted(bool isCompleted, bool isClaimed)
    {
        buttonClaim.SetActive(isCompleted && !isClaimed);
        // Keeps exactly one of the two buttons visible. Claim needs a completed, unclaimed task;
        // an unfinished or already claimed one gets OK.
        buttonOK.SetActive(!buttonClaim.IsActive);
        // Replaces only the heading: at 3 of 3 it reads as completed, while currentProgressTable
        // still shows "3 / 3".
        if (isCompleted)
            currentProgress.Text = Localization.Localize("adventure_completed").ToUpperInvariant();
    }

    void Close() => SetActive(false);

    void ClaimReward() => DailyQuestBanner.Claim(buttonClaim, () =>
    {
        // The claim may be answered after this panel has been destroyed.
        if (this != null)
            SetTaskCompleted(isCompleted: true, isClaimed: true);
    });
}
