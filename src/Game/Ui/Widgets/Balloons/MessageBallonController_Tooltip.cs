using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A balloon with something beside it that grows in with it, and shrinks away before it closes.</summary>
public sealed class MessageBallonController_Tooltip : MessageBallonController
{
    const float scaleTime = 0.2f;

    Movement? scaleRoutine;

    /// <summary>Lies in the balloon, and is gone with it.</summary>
    public required Element popupTooltip { get; init => Put(field = value); }

    /// <summary>What is being explained.</summary>
    public Element? currentObject { get; private set; }

    public override void ShowMessage(Element target, AngleDegrees side, string title, string message, float autoShutDown = 0,
        Element? dedicatedViewPort = null, MessageBalloonType messageType = MessageBalloonType.Full)
    {
        base.ShowMessage(target, side, title, message, autoShutDown, dedicatedViewPort, messageType);
        currentObject = target;
        popupTooltip.SetActive(true);
        Resize(0, 1);
    }

    public override void HideArrow() => Resize(1, 0, () =>
    {
        popupTooltip.SetActive(false);
        currentObject = null;
        base.HideArrow();
    });

    void Resize(float from, float to, Action? done = null)
    {
        scaleRoutine?.Stop();
        scaleRoutine = popupTooltip.Animate(scaleTime, share => popupTooltip.Scale = new Vector2(from + (to - from) * share), Ease.Linear,
            done, gameTime: true);
    }
}
