namespace Ruckus.Game;

/// <summary>The same friend as a customer of the bank.</summary>
public sealed class FriendsBankIndvidual : FriendsMainBuildingIndividual;
