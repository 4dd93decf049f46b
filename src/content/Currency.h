/*
 * Numbers the three kinds of currency, starting from 0.
 */
#pragma once

enum class eCurrencyType { COIN = 0, COUPON = 1, PERMIT = 2 };
