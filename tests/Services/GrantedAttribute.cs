namespace Ruckus.Tests.Services;

/// <summary>On a class of tests: with these fields the request is granted to a player who has everything.</summary>
/// <param name="request">Such as "POST shop/purchase/card".</param>
/// <param name="fields">
/// Such as "itemID=1&amp;heroID=cop". {me}, {other}, {friend}, {asker}, who would like to be a friend, and {asked}, who was asked to be one, are players; {clan} is his own, with the other one in it and the asker before its door,
/// {theirs} the other one's, {new} a name that nobody has, and {card} one that the shop has today. "of={clan}" only gives him the clan, for a request that doesn't name it.
/// </param>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true)]
sealed class GrantedAttribute(string request, string fields) : Attribute
{
    public string Request => request;
    public string Fields => fields;
}
