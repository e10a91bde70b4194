namespace Ruckus.Game;

/// <summary>How much to change a speed by; no slow brings anyone below a crawl.</summary>
public static class SpeedUtil
{
    const float slowest = 0.11f;

    public static float CaluclateSpeedByPercent(float currentActorSpeed, float changeSpeedPercent) =>
        CaluclateSpeedChangeByValue(currentActorSpeed, currentActorSpeed * changeSpeedPercent);

    public static float CaluclateSpeedChangeByValue(float currentActorSpeed, float changeSpeedValue) =>
        currentActorSpeed + changeSpeedValue < slowest ? slowest - currentActorSpeed : changeSpeedValue;
}
