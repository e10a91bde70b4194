/*
 * Shows a row of badges one after another and then tells the caller. VictoryAchievements places
 * and hides the badges when it is made; showAchievements starts a routine that slides each one in
 * with the tween the badge carries. Only one such routine runs at a time, because a new call stops
 * the one before.
 */
using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Badges for what was done in a match. Each comes in from the right when the one before is half-way.</summary>
public sealed class VictoryAchievements : Element
{
    const float apart = 150;

    readonly VictoryAchievement[] achievements;
    Routine? showing;

    public VictoryAchievements(params VictoryAchievement[] achievements)
    {
        (Size, PassesPointer, this.achievements) = (new(apart * achievements.Length, 130), true, achievements);
        foreach (var (at, badge) in achievements.Index())
        {
            // Centres the row around 0: three badges stand at -150, 0 and 150.
            badge.Position = new(apart * (at - (achievements.Length - 1) / 2f), 0);
            badge.SetActive(false);
        }
        Children = achievements;
    }

    public void showAchievements(float delay, Action? callback = null)
    {
        showing?.Stop();
        showing = Transform.Run(Show(delay, callback));
    }

    IEnumerator<Wait> Show(float delay, Action? callback)
    {
        yield return Wait.Seconds(delay);
        foreach (var badge in achievements)
        {
            var tween = badge.Tween;
            // A badge still sliding is not at its resting place, so its old target is kept;
            // otherwise where it stands is the target.
            if (!tween.IsRunning)
                tween.to = badge.Position;
            tween.from = new(badge.Width / 2 + Canvas!.Width / 2, 0);
            badge.SetActive(true);
            tween.Reset();
            tween.Play();
            // Half of 0.5 seconds, so the callback comes 0.25 seconds after the last badge sets
            // off, while that one still moves.
            yield return Wait.Seconds(tween.time / 2);
        }
        callback?.Invoke();
    }
}

public sealed class VictoryAchievement : Column
{
    readonly Image image;
    readonly Label label;

    public VictoryAchievement()
    {
        (Width, Gap, Align, PassesPointer) = (140, 4, Align.Centre, true);
        Children =
        [
            new Image { Size = new(80) }.As(out image),
            new Label { Width = 140, Height = 24, Align = Align.Centre, Fits = true, Overflow = Overflow.Run, Style = Theme.Small with { Colour = Colour.White } }.As(out label),
        ];
        Tween = Add(new TweenPosition2D { wAnchorPosition = true, time = 0.5f });
    }

    internal TweenPosition2D Tween { get; }

    public VictoryAchievement setAchievement(Sprite? picture, string text)
    {
        (image.Sprite, label.Text) = (picture, text);
        return this;
    }
}
