using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Made in step 100, a wait of 3 goes on in step 103.</summary>
public readonly record struct WaitForNFrames(int WaitForFrame)
{
    public static implicit operator Wait(WaitForNFrames wait) => Wait.Steps(wait.WaitForFrame);
}

/// <summary>A fresh collider reports touches reliably only after some steps.</summary>
public readonly record struct WaitForColliderInitialization
{
    const int WaitForFrame = 4;

    public static implicit operator Wait(WaitForColliderInitialization _) => Wait.Steps(WaitForFrame);
}
